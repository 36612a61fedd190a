/** What every service answers. */
export interface Reply<T = unknown> {
  /** "00000" is success. */
  errorCode: string
  message?: string
  data: T
}

export interface Paged<T> {
  records: T[]
  total: number
}

export interface PageRequest {
  pageNo: number
  pageSize: number
}

/** A configured target: a content type code and the id of the content. */
export interface Jump {
  type?: string
  sourceId?: string | number
  sourceName?: string
}
