import { reading } from '../../utils/endpoint'

/** What the operators configure, as JSON text; `readers.ts` has the keys and what they hold. */
export const propertyValue = reading<{ k: string; areaCode?: string }, string>(
  'BASE_URL',
  '/property/getValue',
)

/** Settings of the shop service, which are plain texts. */
export const propValues = reading<
  { propNames: string[] },
  { propName: string; propValue: string }[]
>('KVT_API', '/sys/other-config/list')
