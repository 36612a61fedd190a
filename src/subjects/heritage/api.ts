/*
 * Declares the records and calls of the heritage registers, with their classes, levels, news and
 * products. One factory builds the calls of both registers, which differ in folder and row type.
 * The records refer to one another by id: a project lists its inheritors, and an inheritor names
 * one project.
 */
import { type Paged, type PageRequest, reading } from '../../utils/endpoint'
import type { AreaRecord, DetailRequest, NewsRecord } from '../content/records.api'
import type { NewsDetail } from '../news/api'
import type { ProductRecord } from '../products/api'

/** The two registers of the intangible heritage. */
export type Register = 'project' | 'inheritor'

export interface Registered {
  id: string
  coverPic?: string
  /**
   * Null or absent reads as an empty text in regionsOf.
   */
  belongArecodeName?: string[] | null
  applicationUnit?: string
}

export interface Project extends Registered {
  projectName: string
  projectLevelName?: string
  projectBatch?: string
  /** Class names. */
  projectType?: string[] | null
  projecyNo?: string
  protectionUnit?: string
  projectPic?: string[] | null
  /** Rich text. */
  projectInfo?: string
  /** The ids of its inheritors. */
  heritagePersons?: string[] | null
}

export interface Inheritor extends Registered {
  /** The person's name. */
  inheritor: string
  inheritorLevelName?: string
  inheritorBatch?: string
  inheritorType?: string[] | null
  /** 0: female. */
  sex?: number
  birthday?: string
  nationality?: string
  inheritorPic?: string[] | null
  /** Rich text. */
  inheritorInfo?: string
  heritageProjectId?: string
  heritageProjectName?: string
}

/** Each register names keyword, level, batch and class in its own way. */
export interface RegisterQuery {
  pageNo: number
  /**
   * Takes the keyword for projects; `key` takes it for inheritors.
   */
  projectName?: string
  projectLevel?: string | null
  /**
   * Undefined while the level menu is unused, whereas formData then gives inheritorBatch the empty
   * text. Keep that difference when changing either.
   */
  projectBatch?: string | null
  projectType?: string[] | null
  key?: string
  inheritorLevel?: string | null
  inheritorBatch?: string | null
  inheritorType?: string[] | null
  /**
   * formData puts in at most one code, and an empty list where no area is chosen.
   */
  belongArecode: string[]
  /** 1 as the editors order it, 2 the newest first. */
  sort: number
  /**
   * The literal type makes a query without status 1 fail to compile.
   */
  status: 1
}

const register = <Row>(folder: string) => ({
  page: reading<RegisterQuery, Paged<Row>>('BASE_URL', `${folder}/queryForPage`),
  areas: reading<{ status: 1 }, AreaRecord[]>('BASE_URL', `${folder}/queryAreaCodeList`),
  detail: reading<DetailRequest, Row>('BASE_URL', `${folder}/queryForDetail`),
})

/**
 * Derived from the factory, so a call added there appears here without a second edit.
 */
export type RegisterCalls<Row> = ReturnType<typeof register<Row>>

export const projectCalls = register<Project>('/heritage-project')
export const inheritorCalls = register<Inheritor>('/heritage-inheritor')

export const inheritorList = reading<{ ids: string[] }, Inheritor[]>(
  'BASE_URL',
  '/heritage-inheritor/queryForList',
)

/**
 * Sets its method itself, unlike the other calls here.
 */
export const heritageClasses = reading<{ type: Register }, { classifier?: string[] }[]>(
  'BASE_URL',
  '/heritage-class/queryForList',
  { method: 'GET' },
)

export interface Level {
  id: string
  levelName: string
  batch?: string[] | null
}

/**
 * Takes a pageSize but no pageNo, so the size has to be large enough for the levels a caller needs
 * at once.
 */
export const heritageLevels = reading<{ type: Register; pageSize: number }, Paged<Level>>(
  'BASE_URL',
  '/heritage-level-batch/queryForPage',
)

/** News, policies, and portraits of experts. */
export type HeritageNewsType = 'news' | 'industry' | 'expert'

export const heritageNews = reading<
  PageRequest & { status: 1; type: HeritageNewsType },
  Paged<NewsRecord>
>('BASE_URL', '/heritage/queryForPage')

export const heritageNewsDetail = reading<DetailRequest, NewsDetail>(
  'BASE_URL',
  '/heritage/queryForDetail',
)

export const heritageProducts = reading<
  PageRequest & { attributeId: string },
  Paged<ProductRecord>
>('BASE_URL', '/product/queryPageForAttribute')
