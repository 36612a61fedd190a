/*
 * Serves a user's inbox and the appeals against rejected works. Messages are filtered by the
 * user's id, and confirming one changes the stored message, which lowers the unread count. An
 * appeal is stored at once without a reply; its review later writes the reply into the same object
 * and sends the user a message.
 */
import {
  type Appeal,
  appealDetail,
  appealOfWork,
  createAppeal,
  reasonType,
  ugcAuditStatus,
} from '../../src/subjects/audit/api'
import {
  confirmMessage,
  messageCount,
  messagePage,
  messageType,
} from '../../src/subjects/messages/api'
import { answer, type Call, paged, Refusal } from '../service'
import { isFollowing } from '../state/follows'
import { messages, sendMessage } from '../state/messages'
import { isOwner, posts } from '../state/posts'
import { review, state } from '../state/sample'
import { retold } from './lists'
import { CHANNEL } from './posts'

/**
 * It returns the stored messages themselves, not copies; confirmMessage relies on that.
 */
function inboxOf(call: Call) {
  const { id } = call.login()
  return messages().filter(({ userId }) => userId === id)
}

/** The app confirms no other kind, so no other counts as unread. */
const CONFIRMED: number[] = [messageType.system, messageType.comment]

const appeals = state(() => new Map<string, Appeal>())
/**
 * User 7 and work 12 give "7/12", so each user has an appeal of their own for a work.
 */
const keyOf = (dataId: string | undefined, call: Call) => `${call.login().id}/${dataId}`

export default [
  answer(messagePage, (query, call) => {
    const found = inboxOf(call).filter(({ type }) => query.type.includes(type))
    // Only the messages of this page are retold, so following is looked up for no others.
    return retold(paged(found, query), (message) => ({
      ...message,
      channelId: CHANNEL,
      subscribed: isFollowing(call.user, message.otherUserId ?? ''),
    }))
  }),
  answer(
    messageCount,
    ({ done }, call) =>
      inboxOf(call).filter((one) => one.done === done && CONFIRMED.includes(one.type)).length,
  ),
  answer(confirmMessage, ({ id }, call) => {
    const message = inboxOf(call).find((one) => one.id === id)
    // An unknown or foreign id is passed over in silence, and confirming twice changes nothing
    // more.
    if (message) message.done = 1
  }),

  answer(appealDetail, ({ id }, call) => appeals().get(keyOf(id, call))),
  answer(appealOfWork, ({ dataId }, call) => appeals().get(keyOf(dataId, call))),
  answer(createAppeal, ({ dataId, title, indexImg: picUrl, appealCause }, call) => {
    const key = keyOf(dataId, call)
    // An appeal stays stored after its answer, so a second one for the same work is refused even
    // then.
    if (appeals().has(key)) throw new Refusal('00001', '该作品已申诉，请等待申诉结果')
    const appeal: Appeal = { appealCause }
    appeals().set(key, appeal)
    review(appealCause, (isApproved) => {
      // What only the machine has rejected still waits, and cannot be edited before this verdict.
      const post = posts().find((one) => one.id === dataId && isOwner(call.user, one))
      if (post?.machineAudit) post.auditStatus = ugcAuditStatus.rejected
      appeal.reply = isApproved
        ? '我们已重新核对。请按提示修改作品后再次提交，届时会优先审核。'
        : '我们已重新核对，维持原审核结果。感谢您的理解。'
      // The message goes out with either verdict.
      sendMessage({
        userId: call.login().id,
        subType: reasonType.appealAnswered,
        title,
        dataId,
        picUrl,
      })
    })
  }),
]
