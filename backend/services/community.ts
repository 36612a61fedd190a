/*
 * Answers for the community's columns, feeds, works, profiles and follow lists. Both feeds draw on
 * feedFor, which ranks one set of posts and splits it, so for the same query no post stands in
 * both. Posts pass through feedItemOf with the current user before they leave. Profiles are looked
 * up among the users first and then among the people of the sample world.
 */
import {
  defaultPublisherProfile,
  type PublicProfile,
  type UgcFeedRequest,
  ugcColumns,
  ugcFeed,
  ugcRecommended,
  userProfile,
  worksPage,
} from '../../src/subjects/community/api'
import { followLists } from '../../src/subjects/follows/api'
import { answer, paged } from '../service'
import { type Follow, follows, isFollowing } from '../state/follows'
import { figureWithId } from '../state/people'
import { isPublic, posts } from '../state/posts'
import { userRecordOf, userWithId } from '../state/users'
import { words } from '../world/entry'
import { people } from '../world/people'
import { orders, retold, select } from './lists'
import { CHANNEL, feedItemOf, worksFor } from './posts'

/** Each column with the names of the labels that it gathers. */
const columns = Object.entries({
  风景: '风景 看海 日出 冰雪 赏花 海岛',
  美食: '美食 探店 赶海',
  摄影: '摄影',
  亲子: '亲子',
  夜游: '夜游 夜景 观星',
  手作: '手作 非遗',
  户外: '徒步 骑行 滑雪 城市漫步',
  自然: '自然 观鸟 萌宠 湿地',
})

/** The most liked of what is asked for are recommended; the others follow, the newest first. */
function feedFor({ areaCode, key, resourceTags }: UgcFeedRequest) {
  // Only public posts are considered. No tags means no restriction; otherwise one label in common
  // is enough, so the tags 美食 and 摄影 find a post labelled 探店 and 摄影.
  const found = select(posts().filter(isPublic), { areaCode, key }).filter(
    ({ labels }) => !resourceTags.length || labels.some(({ name }) => resourceTags.includes(name)),
  )
  found.sort((a, b) => b.thumbsUpNum - a.thumbsUpNum)
  // With likes of 9, 7, 5 and 3, the posts with 9 and 7 are recommended and the other two are put
  // in order of time. Two posts or fewer leave the others empty.
  return { recommended: found.slice(0, 2), others: found.slice(2).sort(orders.newest) }
}

/** What a user has chosen to hide does not leave the service. */
function profileOf({ id }: { id: string }): PublicProfile | undefined {
  const user = userWithId(id)
  if (user) {
    // Sex, age and constellation are taken out of the spread and return only if their own flag is
    // set. The birthday never returns, since age and constellation can be worked out from it.
    const { birthday: _, sex, age, constellation, ...shown } = userRecordOf(user)
    return {
      ...shown,
      sex: shown.displaySex ? sex : undefined,
      age: shown.displayAge ? age : undefined,
      constellation: shown.displayConstellation ? constellation : undefined,
    }
  }
  // These people have no flags for hiding, so their profile is a fixed choice of fields.
  const person = people.find((one) => one.id === id)
  if (!person) return undefined
  const { name: nick, avatar, intro: introduction, areaName: lastLoginIp, phone } = person
  return { nick, avatar, introduction, lastLoginIp, phone }
}

export default [
  answer(ugcColumns, () =>
    columns.map(([columnName, labels], index) => ({
      id: String(8701 + index),
      columnName,
      columnContent: words(labels),
      sort: index + 2,
    })),
  ),
  answer(ugcRecommended, (query, { user }) =>
    feedFor(query).recommended.map((post) => feedItemOf(post, user)),
  ),
  answer(ugcFeed, (query, { user }) =>
    paged(feedFor(query).others, query).records.map((post) => feedItemOf(post, user)),
  ),
  answer(worksPage, (query, { user }) => {
    // Gets all posts, not just the public ones as in feedFor; worksFor is given the user and makes
    // the choice.
    const found = worksFor(posts(), query, user).sort(orders.newest)
    return retold(paged(found, query), (post) => {
      // This answer uses other names for two fields, so they are taken out of the item and put
      // back renamed.
      const { src_type: srcType, thumbs_up_num: thumbsUpNum, ...item } = feedItemOf(post, user)
      return { ...item, srcType, thumbsUpNum }
    })
  }),

  answer(userProfile, profileOf),
  answer(defaultPublisherProfile, profileOf),
  answer(followLists, ({ nickName }, call) => {
    const user = call.login()
    // `own` is the side on which the user stands and `other` the side to list: fanId with authorId
    // gives those the user follows, and the reverse gives the fans. An empty nickName matches
    // every name, but a person who cannot be found has none and is left out.
    const rows = (own: keyof Follow, other: keyof Follow) =>
      follows()
        .filter((follow) => follow[own] === user.id)
        .map((follow) => {
          const person = figureWithId(follow[other])
          // `subscribed` is always asked from the user's side, so among the fans it tells whether
          // the user follows them back.
          return {
            userId: follow[other],
            nick: person?.name,
            avatar: person?.avatar,
            subscribeTime: follow.time,
            beConcernedChannelId: CHANNEL,
            subscribed: isFollowing(user, follow[other]),
          }
        })
        .filter(({ nick }) => nick?.includes(nickName))
        .reverse()
    return { subscribedUsers: rows('fanId', 'authorId'), fansUsers: rows('authorId', 'fanId') }
  }),
]
