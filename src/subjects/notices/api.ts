/** A notice of the platform, or of a single spot: the same under other names. */
export interface NoticeRecord {
  id?: string
  name?: string
  /** Only notices of a spot have these two. */
  noticeId?: string
  title?: string
  createTime: string
  publisher?: string
  publishUserName?: string
}
