// What the user of 13800000001 has behind them in the community.

import { audits, creator } from './authors'
import { inDays } from './entry'
import { creatorGuides, guides } from './guides'
import { people } from './people'
import { creatorVideos, shortVideos } from './videos'

const follow = (fanId: string, authorId: string, days: number) => ({
  fanId,
  authorId,
  time: inDays(-days, `${10 + days}:26:00`),
})

/** Oldest first; two of the fans are followed in return. */
export const earlierFollows = [
  ...people.slice(1, 7).map(({ id }, index) => follow(creator.id, id, 12 - index)),
  ...people.slice(5, 11).map(({ id }, index) => follow(id, creator.id, 6 - index)),
]

type Commented = (typeof guides)[number] | (typeof shortVideos)[number]

/** Who wrote what under which post, and how its review stands or which line it answers. */
const talk: [author: typeof creator, post: Commented, text: string, audit?: string | number][] = [
  [creator, shortVideos[6], '船过第三座桥的时候，光正好落在水上。'],
  [people[4], shortVideos[6], '被你发现了，我在那座桥上等了一个钟头。', 0],
  [people[3], creatorGuides[0], '那块石头我也躺过！再往前走十分钟还有个小瀑布。'],
  [people[8], creatorVideos[2], '下次来石屋村坐坐，火塘边给你留位置。'],
  [creator, guides[13], '照着练了一上午，下午真的敢上缆车了。', 'pending'],
  [creator, guides[15], '路过，顺手打个卡。', 'rejected'],
  [creator, guides[16], '想订房的朋友加我好友，报名字打八折。', 'stopped'],
]

const FIRST_ID = 8801

export const earlierComments = talk.map(([author, post, content, audit], index) => ({
  id: String(FIRST_ID + index),
  userId: author.id,
  businessType: post.kind === 'strategy' ? 2 : 4,
  businessId: post.id,
  businessName: post.name,
  coverImg: post.cover,
  parentId: typeof audit === 'number' ? String(FIRST_ID + audit) : '',
  content,
  evaluateUserNickName: author.name,
  evaluateUserAvatar: author.avatar,
  evaluateTime: inDays(index - talk.length, '19:42:00'),
  likeCount: 0,
  auditStatus: 2,
  ...audits[audit ?? ''],
  ...(audit === 'rejected' && { auditOpinion: '评论与内容无关' }),
}))
