import { random } from '../images/random'
import { inDays } from './entry'
import { people } from './people'

export interface Comment {
  id: string
  businessId: string
  /** Empty unless it answers a comment. */
  parentId: string
  content: string
  evaluateUserNickName: string
  evaluateUserAvatar: string
  evaluateTime: string
  likeCount: number
}

/** Each line with the line that it answers. They suit a place, a guide and a film alike. */
const talk: [text: string, answers?: number][] = [
  ['周末带爸妈去的，比照片里还好，回来念叨了一路。'],
  ['请问周末人多吗？需要提前预约吗？', 0],
  ['上午十点前到基本不用排队。', 1],
  ['同感，我已经去第三回了。', 0],
  ['收藏了，下个月去的时候照着安排。'],
  ['本地人作证，确实值得，傍晚去光线最好。'],
  ['谢谢，正愁几点出发呢。', 5],
  ['附近停车不太方便，建议坐公交。'],
]

/** What others have said of an item, newest thread first. */
export function commentsOn(businessId: string): Comment[] {
  const rnd = random(`comments/${businessId}`)
  const first = rnd.whole(0, people.length)
  return talk.slice(0, rnd.whole(5, talk.length)).map(([content, answers], index) => {
    const { name, avatar } = people[(first + index) % people.length]
    return {
      id: `${businessId}0${index}`,
      businessId,
      parentId: answers === undefined ? '' : `${businessId}0${answers}`,
      content,
      evaluateUserNickName: name,
      evaluateUserAvatar: avatar,
      evaluateTime: inDays(answers === undefined ? -3 - index * 4 : -2, '12:30:00'),
      likeCount: rnd.whole(0, answers === undefined ? 60 : 6),
    }
  })
}
