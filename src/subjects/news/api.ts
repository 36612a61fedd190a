import type { NewsRecord } from '../content/records.api'

export interface Attachment {
  name: string
  url: string
  /** Bytes. */
  size?: number | string | null
}

/** A news item on its own page; the heritage service answers its news and experts alike. */
export interface NewsDetail extends NewsRecord {
  digest?: string
  video?: string
  /** The video's cover. */
  videoImg?: string
  /** Rich text. */
  content?: string
  attachments?: Attachment[]
  shareImgUrl?: string[]
  /** "expert", "industry" (a policy) or "news". */
  type?: string
}
