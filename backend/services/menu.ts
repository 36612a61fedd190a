/*
 * Answers the menu query of velmo-app with the menu of the area asked for.
 */
import { service } from '../service'
import { menuOf } from '../world/menus'

const menu = service({
  '/appMenu/queryForList': ({ areaCode }: { areaCode: string }) => menuOf(areaCode),
})

export default [...menu('velmo-app')]
