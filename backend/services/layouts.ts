import { service } from '../service'
import { layouts, routeSites } from '../world/layouts'

const layoutPages = service({
  '/route-index-shop/queryForDetail': ({ id }: { id: string }) => routeSites.get(String(id)),
  '/appPage/details': ({ id }: { id: string }) => layouts.get(String(id)),
})

export default [...layoutPages('velmo-app')]
