/*
 * Maps a project or an inheritor onto one shared profile, so that a single page can show either.
 * Lists of names become one text on the way, and the facts are pairs of label and value.
 */
import { type CollectionType, collectionType } from '@/subjects/collections/api'
import type { Fact } from '@/utils/facts'
import type { Inheritor, Project, Registered } from './api'

/**
 * Null, undefined and an empty list all give the empty text, so callers need no check of their
 * own.
 */
export const joined = (names?: readonly string[] | null) => names?.join(';') ?? ''

/** What belongs to the province itself is "省直". */
const regionName = (name: string) => (name === import.meta.env.VITE_PROVINCE ? '省直' : name)

/**
 * Names are replaced before joining: with "Orvane省" as the configured province, ["Orvane省", "澜川市"]
 * reads "省直;澜川市".
 */
export const regionsOf = ({ belongArecodeName }: Registered) =>
  joined(belongArecodeName?.map(regionName))

/** A project or an inheritor, as the page that both share shows it. */
export interface Profile {
  id: string
  /**
   * Tells which kind of record the id belongs to, since the profile has no other field for it.
   */
  like: CollectionType
  name: string
  shareTitle: string
  cover?: string
  pictures: string[]
  /**
   * Values may be undefined where the record lacks them; the labels are there regardless.
   */
  facts: Fact[]
  /** Rich text. */
  text?: string
}

export const projectProfile = (project: Project): Profile => ({
  id: project.id,
  like: collectionType.heritageProject,
  name: project.projectName,
  shareTitle: project.projectName,
  cover: project.coverPic,
  pictures: project.projectPic ?? [],
  facts: [
    ['级别：', project.projectLevelName],
    ['地区：', regionsOf(project)],
    ['批次：', project.projectBatch],
    ['类别：', joined(project.projectType)],
    ['项目编号：', project.projecyNo],
    ['申报地区或单位：', project.applicationUnit],
    ['保护单位：', project.protectionUnit],
  ],
  text: project.projectInfo,
})

export const inheritorProfile = (person: Inheritor): Profile => ({
  id: person.id,
  like: collectionType.inheritor,
  name: person.inheritor,
  shareTitle: `非遗传承人 ${person.inheritor}`,
  cover: person.coverPic,
  pictures: person.inheritorPic ?? [],
  facts: [
    ['性别：', person.sex === 0 ? '女' : '男'],
    ['出生日期：', person.birthday],
    ['民族：', person.nationality],
    ['级别：', person.inheritorLevelName],
    ['地区：', regionsOf(person)],
    ['批次：', person.inheritorBatch],
    ['类别：', joined(person.inheritorType)],
    ['申报地区或单位：', person.applicationUnit],
  ],
  text: person.inheritorInfo,
})
