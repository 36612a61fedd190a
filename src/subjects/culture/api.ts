import type { CultureRecord, ResourceLabel } from '../content/records.api'

/** A piece of local culture on its own page. */
export interface CultureDetail extends CultureRecord {
  img?: string[] | null
  /** Rich text. */
  introduction?: string
  labelResourceVoList?: ResourceLabel[] | null
}
