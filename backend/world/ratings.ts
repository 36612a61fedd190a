/*
 * Makes up the earlier ratings of a product or hotel from a fixed set of remarks for its business
 * type. The id alone picks the remarks and the starting reviewer, while dates are counted back
 * from today.
 */
import type { OrderEvaluation } from '../../src/subjects/ratings/api'
import { random } from '../images/random'
import { catalogue } from './catalogue'
import { inDays } from './entry'
import { people } from './people'

/** By business type; the last of each has something to mend. */
const remarks: Record<string, string[]> = {
  1: [
    '扫码就进了，没有排队。比照片上还好看，建议早点到。',
    '带爸妈去的，路好走，歇脚的地方也多，玩了大半天。',
    '临时改了行程，退票很快，重新订了第二天的。',
    '值得去，就是周末人多，停车花了点时间。',
  ],
  3: [
    '和写的一样，没有另外收费，下次还来。',
    '出示核销码就行，招待得很周到。',
    '比现场买划算不少，已经推荐给朋友了。',
    '整体满意，人多的时候要等一会儿。',
  ],
  4: [
    '房间安静，床很舒服，早餐的小馄饨吃了两碗。',
    '前台帮忙升了房，拉开窗帘就不想出门了。',
    '位置好，去哪儿都方便，行李可以寄存到晚上。',
    '住得不错，入住时排了十分钟队。',
  ],
  5: [
    '包装很仔细，隔天就到了，实物比图片好。',
    '旅行时买过一次，回家又来下单，还是那个样子。',
    '送朋友的，盒子里还有一张手写的卡片。',
    '东西很好，快递比预计晚了一天。',
  ],
}

/** What earlier buyers have said of a product, or guests of a hotel; the newest first. */
export function earlierRatings(id: string): OrderEvaluation[] {
  const product = catalogue.get(id)
  // An id that the catalogue doesn't know counts as a hotel, type '4'. Any other type needs its
  // own remarks, or the map below fails.
  const type = product?.businessTypeId ?? '4'
  const first = random(`ratings/${id}`).whole(0, people.length - 1)
  return remarks[type].map((evaluateContent, index, all) => {
    // The last remark holds the complaint, so it gets the lower marks and a reply.
    const isMixed = index === all.length - 1
    // Gives 2, 8, 14 and 20 days ago, so the newest comes first. The reply to the last one is
    // dated 19 days ago, a day after it.
    const daysAgo = 2 + index * 6
    return {
      id: `${id}${index}`,
      operateUserName: people[(first + index * 3) % people.length].name,
      creataTime: inDays(-daysAgo, `1${index * 2}:2${index}:08`),
      descriptionRating: 5,
      serverRating: isMixed ? 4 : 5,
      logisticsRating: type === '5' ? (isMixed ? 3 : 5) : null,
      evaluatePic: index === 0 ? product?.pictureUrl?.slice(0, 3) : [],
      evaluateContent,
      evaluateReply: isMixed
        ? {
            createTime: inDays(1 - daysAgo, '09:30:00'),
            replyContent: '抱歉让您久等了，我们已经加了人手，期待您再来。',
          }
        : null,
    }
  })
}
