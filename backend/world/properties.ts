import { myConfig } from './myCentre'

const hotWords = ['鲸歌崖', '看日出', '温泉', '墨溪古镇', '亲子', '滑雪', '赶海', '夜游', '桂花酿']

/** What the operators configure, by key; some differ by area. */
export const properties: Record<string, (areaCode?: string) => unknown> = {
  sharePage: () => ({ copywriting: '山海有约，一起去看看', img: '' }),
  myConfig: () => myConfig,
  searchConfig: () => hotWords.map((value) => ({ value })),
}
