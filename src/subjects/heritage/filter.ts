import type { Register, RegisterQuery } from './api'

/** Stands for every batch of a level. */
export const ALL_BATCHES = '全部'

export interface LevelChoice {
  /** Empty for all levels. */
  id: string
  name: string
  batch?: string
}

/** What the visitor has chosen: nothing where a menu was never used, the empty text for "all". */
export interface Filter {
  level?: LevelChoice
  className?: string
  areaCode?: string
  sort?: number
}

/** Whether it leaves rows out. */
export const narrows = ({ level, className, areaCode }: Filter) =>
  Boolean(level?.id || className || areaCode)

export const levelLabel = (level?: LevelChoice) =>
  level ? [level.name, level.batch].filter(Boolean).join('/') : '级别'

/** The services tell a menu that was never used (empty) from one that is set to "all" (null). */
export function formData(
  register: Register,
  keyword: string,
  { level, className, areaCode, sort = 1 }: Filter,
): Omit<RegisterQuery, 'pageNo'> {
  const levelId = level ? level.id || null : ''
  const batch = level && (level.batch && level.batch !== ALL_BATCHES ? level.batch : null)
  const classes = className === undefined ? [] : className ? [className] : null
  const own =
    register === 'project'
      ? { projectName: keyword, projectLevel: levelId, projectBatch: batch, projectType: classes }
      : {
          key: keyword,
          inheritorLevel: levelId,
          inheritorBatch: level ? batch : '',
          inheritorType: classes,
        }
  return { ...own, belongArecode: areaCode ? [areaCode] : [], sort, status: 1 }
}
