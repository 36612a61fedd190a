/*
 * Gives each scenic spot one earlier check-in. Authors and remarks are dealt out by the spot's
 * position, starting again when a list runs out.
 */
import type { ClockInRecord } from '../../src/subjects/checkIns/api'
import { random } from '../images/random'
import { inDays, viewOf } from './entry'
import { people } from './people'
import { scenics } from './scenic'

/**
 * With six remarks, the seventh spot gets the first again. One spot has a fixed remark instead.
 */
const remarks = [
  '比照片里好看，照片拍不出风。',
  '第三次来，还是舍不得走。',
  '带爸妈来的，他们比我还能拍。',
  '人不多，找个地方坐了一下午，什么也没干。',
  '出发前犹豫了很久，到了只怪自己来得晚。',
  '记得穿舒服的鞋。',
]

/** Somebody has been to every spot. The ids are as long as the real ones, and begin alike. */
export const earlierCheckIns = scenics.map((spot, index) => {
  const rnd = random(`check-in/${spot.id}`)
  // Also the stem of the picture ids. Position decides how many pictures follow: three, two or one
  // in turn, so index 4 gives 4 % 3 = 1 and keeps numbers 2 and 3.
  const id = `1700000000${spot.id}`
  const author = people[index % people.length]
  return {
    id,
    content: spot.name === '鲸歌崖' ? '起了个大早，值了。' : remarks[index % remarks.length],
    location: `${spot.areaName}${spot.address}${spot.name}`,
    name: spot.name,
    address: spot.address,
    latitude: spot.latitude,
    longitude: spot.longitude,
    img: [1, 2, 3].slice(index % 3).map((number) => viewOf(spot, `${id}-${number}`)),
    image: author.avatar,
    nickname: author.name,
    createTime: inDays(-rnd.whole(1, 60), '10:20:30'),
    thumbsUpNum: rnd.whole(0, 600),
  } satisfies ClockInRecord
})
