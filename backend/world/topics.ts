import type { Entry } from './entry'
import { labelsOf } from './labels'

/** Each topic with the labels of the posts that belong to it. */
const themes = {
  为日出早起: ['日出', '看海'],
  带娃出发: ['亲子'],
  好吃不过小店: ['美食', '探店', '赶海'],
  冬天才有的风景: ['冬天', '冰雪', '滑雪'],
  手艺人的一天: ['手作', '非遗'],
}

export const topics = labelsOf('topic', ['把日子过慢一点', '山野之间', ...Object.keys(themes)])
const [slowDays, outdoors, ...themed] = topics

/** The ids of a post's topics. Every other post is also in the large one, which has 25. */
export function topicsOf({ labels }: Entry, index: number) {
  const theme = Object.values(themes).findIndex((names) =>
    labels.some(({ name }) => names.includes(name)),
  )
  return [themed[theme] ?? outdoors, ...(index % 2 ? [] : [slowDays])].map(({ id }) => id)
}
