import { reading } from '../../utils/endpoint'

export interface DictionaryItem {
  dataName: string
  dataValue: string
}

/** The choices that the main app service keeps under a code. */
export const dictionary = reading<{ dictCode: string }, DictionaryItem[]>(
  'BASE_URL',
  '/getDataListByCode',
  { method: 'GET' },
)
