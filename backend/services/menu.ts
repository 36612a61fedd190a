import { service } from '../service'
import { menuOf } from '../world/menus'

export const menu = service({
  '/appMenu/queryForList': ({ areaCode }: { areaCode: string }) => menuOf(areaCode),
})
