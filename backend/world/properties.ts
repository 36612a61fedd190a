import { homeConfigOf, launchAdvert } from './home'
import { myConfig } from './myCentre'

const hotWords = ['鲸歌崖', '亲子', '美食', '古镇', '日出', '民宿', '特产', '夜游', '海滨', '文创']

/** What the operators configure, by key; some differ by area. */
export const properties: Record<string, (areaCode?: string) => unknown> = {
  sharePage: () => ({ copywriting: '山海有约，一起去看看', img: '' }),
  myConfig: () => myConfig,
  appOpenPage: () => launchAdvert,
  homeConfig: homeConfigOf,
  searchConfig: () => hotWords.map((value) => ({ value })),
}
