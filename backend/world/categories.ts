/*
 * Builds the two-level menu of product categories from a small text table, one row for each
 * category of the first level.
 */
import type { CategoryNode } from '../../src/subjects/categories/api'
import { table, words } from './entry'
import { image } from './images'
import { labelsOf } from './labels'

/**
 * Ids follow the row order, from 5101 for the first to 5109 for the ninth, so a row inserted in
 * the middle renumbers those after it.
 */
const rows = table(
  ['title', 'icon', 'colors', 'labels'],
  `
门票 | ticket-fill | 8be0ec 39b4cf | 门票 免排队 随时退
美食 | bowl-food-fill | ffd08a ff9c54 | 美食券 糕点
住宿 | bed-fill | b3c4f5 7288dd | 住宿
文创 | paint-brush-fill | ffb0a0 f2694a | 文创 瓷器
特产 | basket-fill | 8fdcae 35b77f | 特产 海味 山货 湖鲜
茶酒 | wine-fill | e9b0cf c9679c | 茶 酒
非遗 | scroll-fill | f6dc9f c99743 | 非遗
伴手礼 | gift-fill | c9b3f0 8a7fd0 | 伴手礼
跟团游 | flag-pennant-fill | 9fd0ff 4a9af0 | 跟团游
`,
)

/** The second level is made of the products' labels, and has their ids. */
export const categories: CategoryNode[] = rows.map(({ title, icon, colors, labels }, index) => {
  // The colours are written without "#", which would cut off the rest of the icon's address as a
  // fragment.
  const [color, to] = words(colors)
  return {
    id: String(5101 + index),
    title,
    logo: image(`/menu/${icon}.svg?color=${color}&to=${to}`),
    children: labelsOf('goods', words(labels)).map(({ id, name }) => ({
      id,
      title: name,
      hot: name === '海味' ? '热' : '',
    })),
  }
})
