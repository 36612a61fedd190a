/*
 * Shapes notices about likes, follows, comments and audit verdicts as drafts, and keeps the sent
 * ones of all users in one shared list. The builders store nothing: they choose a recipient and
 * fill in the sender, the picture and the text. `sendMessage` then adds id, time and unread mark
 * and puts the result in front. The list starts out with drafts that the same builders make from
 * the world's works, follows and comments, sorted by time.
 */
import {
  type AuditResult,
  auditStateOf,
  BY_OPERATOR,
  reasonType,
} from '../../src/subjects/audit/api'
import { messageType, type UserMessage } from '../../src/subjects/messages/api'
import { earlierComments, earlierFollows } from '../world/acquaintances'
import { type Author, creator } from '../world/authors'
import { inDays, kinds } from '../world/entry'
import { creatorGuides } from '../world/guides'
import { people } from '../world/people'
import { creatorVideos } from '../world/videos'
import type { Work } from './audit'
import { type WrittenComment, writtenComments } from './comments'
import { type Post, posts } from './posts'
import { newId, stamp, state } from './sample'

/** A message that is not sent yet; `userId` is its recipient. */
type Draft = Partial<UserMessage>

/**
 * `sendMessage` compares `otherUserId` with the recipient to drop notices about one's own deeds.
 * Audit verdicts leave these fields out, so they do reach the author.
 */
const from = ({ id, name, avatar }: Author) => ({
  otherUserId: id,
  otherUserName: name,
  otherUserAvatar: avatar,
})

type Marked = Pick<Post, 'publisherId' | 'indexImg'>

export const markMessage = (post: Marked, mark: 'like' | 'collect', by: Author): Draft => ({
  userId: post.publisherId,
  type: messageType[mark],
  title: mark === 'like' ? '赞了你的作品' : '收藏了你的作品',
  picUrl: post.indexImg,
  ...from(by),
})

export const followMessage = (authorId: string, fan: Author): Draft => ({
  userId: authorId,
  type: messageType.follow,
  ...from(fan),
})

/** What the machine has rejected can be appealed; an operator's verdict cannot. */
function rejection(userId: string, work: Work, about: AuditResult): Draft {
  // A machine verdict takes precedence: its reason becomes the cause, and `auditOpinion` serves
  // only where it gives none.
  const { machineAudit: machine, auditOpinion } = work
  const result: AuditResult = {
    ...about,
    cause: machine?.forbidReason ?? auditOpinion,
    contentDetail: machine?.forbidDetail?.[0]?.content_detail,
    auditor: machine ? 'machine' : BY_OPERATOR,
  }
  const { title, dataId, picUrl } = about
  const message = JSON.stringify(result)
  return { userId, subType: reasonType.auditRejected, title, dataId, picUrl, message }
}

/** What its author is told once a post has been judged. */
export function postMessage(
  post: Work & Marked & Pick<Post, 'id' | 'name' | 'kind' | 'areaCode'>,
): Draft {
  const { id: dataId, name: title, indexImg: picUrl, publisherId: userId } = post
  // Every state but 'rejected' gets the approval text, a pending one too, so call this only after
  // a verdict.
  if (auditStateOf(post) !== 'rejected')
    return { userId, picUrl, title: '审核通过', message: `您的作品《${title}》已通过审核` }
  const type = `ugc_${kinds[post.kind].jump}`
  return rejection(userId, post, { title, dataId, picUrl, type, areaCodes: [post.areaCode] })
}

/** A rejection goes to its writer; else it goes to whoever is answered, or to the post's author. */
export function commentMessage(comment: WrittenComment): Draft {
  const { id: dataId, userId: id, content } = comment
  const post = posts().find((one) => one.id === comment.businessId)
  const picUrl = post?.indexImg ?? comment.coverImg
  if (auditStateOf(comment) === 'rejected')
    return rejection(id, comment, { title: content, dataId, picUrl, type: 'ugc_comment' })
  // A top-level comment finds nobody here and goes to the post's author. If the post is not found
  // either, `userId` stays undefined and `sendMessage` drops the draft.
  const answered = writtenComments().find((one) => one.id === comment.parentId)
  return {
    userId: answered?.userId ?? post?.publisherId,
    type: messageType.comment,
    dataId,
    picUrl,
    replyComment: content,
    comment: answered?.content,
    ...from({ id, name: comment.evaluateUserNickName, avatar: comment.evaluateUserAvatar }),
  }
}

function earlierDrafts(): Draft[] {
  const works = [...creatorGuides, ...creatorVideos] as (Work & (typeof creatorVideos)[number])[]
  const approved = works.filter(({ auditStatus }) => !auditStatus)
  const rejected = works.filter((work) => auditStateOf(work) === 'rejected')
  // Index 0 is dated one day back, index 2 three days back. Each list that is mapped through this
  // starts again at 0.
  const dated = (draft: Draft, index: number) => ({
    ...draft,
    createTime: inDays(-1 - index, '09:18:00'),
  })
  // `reverse` turns only the filtered copy. Marks cycle by index: work 0 is liked by `people[0]`,
  // work 1 collected by `people[2]`, work 3 liked by `people[6]`; `people` must reach that far, or
  // `from` throws.
  return [
    ...[...rejected.reverse(), ...approved.slice(0, 2)].map(postMessage).map(dated),
    ...approved
      .map((work, index) => markMessage(work, index % 3 ? 'collect' : 'like', people[index * 2]))
      .map(dated),
    ...earlierFollows.flatMap(({ fanId, authorId, time }) =>
      people
        .filter(({ id }) => id === fanId)
        .map((fan) => ({ ...followMessage(authorId, fan), createTime: time })),
    ),
    ...earlierComments
      .filter(({ userId }) => userId !== creator.id)
      .map((comment) => ({ ...commentMessage(comment), createTime: comment.evaluateTime })),
  ]
}

/**
 * Spread before the draft, so a draft's own `type` wins and one without a type stays a system
 * notice.
 */
const UNREAD_NOTICE = { type: messageType.system, done: 0 }

/** What has been sent to anybody, newest first. */
export const messages = state<UserMessage[]>(() =>
  earlierDrafts()
    .map((draft, index) => ({ id: String(8901 + index), ...UNREAD_NOTICE, ...draft }))
    .sort((a, b) => String(b.createTime).localeCompare(String(a.createTime))),
)

/** A plain notice is `userId`, `title` and `message`. Nobody is told of what they did themselves. */
export function sendMessage(draft: Draft) {
  if (!draft.userId || draft.userId === draft.otherUserId) return
  messages().unshift({ id: newId(), ...UNREAD_NOTICE, createTime: stamp(), ...draft })
}
