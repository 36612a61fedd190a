import { service } from '../service'
import { layouts } from '../world/layouts'

export const layoutPages = service({
  '/appPage/details': ({ id }: { id: string }) => layouts.get(String(id)),
})
