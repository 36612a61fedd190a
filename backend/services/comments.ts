/*
 * Takes comments and answers with them as a tree, as the author's own list or singly. A new
 * comment is stored at once and handed in for audit; the tree holds approved comments only.
 * `announce` sends the message about a comment and is given as a callback to both handIn and
 * shownToAuthor.
 */
import { auditStateOf } from '../../src/subjects/audit/api'
import {
  type CommentNode,
  commentDetail,
  commentTree,
  createComment,
  ownComments,
} from '../../src/subjects/comments/api'
import { answer, paged, Refusal } from '../service'
import { handIn, isInState, shownToAuthor } from '../state/audit'
import { countOf, hasMarked } from '../state/collections'
import { approvedOn, commentsBy, type WrittenComment, writtenComments } from '../state/comments'
import { commentMessage, sendMessage } from '../state/messages'
import { newId, stamp } from '../state/sample'

const announce = (comment: WrittenComment) => sendMessage(commentMessage(comment))

export default [
  answer(commentTree, (query, { user }) => {
    const comments = approvedOn(query.businessId)
    // Builds the tree from the top-level comments, whose parentId is empty, down through their
    // replies. A reply is reached only through its parent: if B answers A and C answers B, an
    // unapproved B hides C as well.
    const below = (parentId: string): CommentNode[] =>
      comments
        .filter((one) => one.parentId === parentId)
        .map(
          ({ id, content, evaluateUserNickName, evaluateUserAvatar, evaluateTime, likeCount }) => ({
            id,
            parentId,
            content: {
              id,
              content,
              evaluateUserNickName,
              evaluateUserAvatar,
              evaluateTime,
              liked: hasMarked(user, 'like', id) ? 1 : 0,
              likeCount: likeCount + countOf('like', id),
            },
            children: below(id),
          }),
        )
    // Pages count top-level comments; the replies travel with theirs.
    return paged(below(''), query, 20)
  }),

  answer(createComment, (body, call) => {
    const user = call.login()
    const { businessType, businessId, businessName, coverImg, parentId, content } = body
    // Only the test trims: blank text is refused, other text is stored as it was written.
    if (!content.trim()) throw new Refusal('00001', '评论内容不能为空')
    const comment: WrittenComment = {
      id: newId(),
      userId: user.id,
      businessType,
      businessId,
      businessName,
      coverImg,
      parentId,
      content,
      evaluateUserNickName: body.evaluateUserNickName ?? user.nick,
      evaluateUserAvatar: body.evaluateUserAvatar ?? user.avatar,
      evaluateTime: stamp(),
      likeCount: 0,
    }
    // Added at the end, so the list runs from oldest to newest; ownComments reverses its result
    // for that reason.
    writtenComments().push(comment)
    handIn(comment, content, () => announce(comment))
  }),

  answer(ownComments, ({ appAuditStatus, pageNo }, call) => {
    const found = commentsBy(call.login()).filter((one) => isInState(one, appAuditStatus))
    // The list was picked before this loop, so nothing that shownToAuthor changes can take a
    // comment out of this answer. It is a filtered copy, which may be reversed in place.
    for (const comment of found) shownToAuthor(comment, announce)
    return paged(found.reverse(), { pageNo })
  }),
  answer(commentDetail, ({ id }, call) => {
    const user = call.login()
    // Authors find their own comment in any state, others only an approved one.
    const comment = writtenComments().find(
      (one) => one.id === id && (one.userId === user.id || auditStateOf(one) === 'approved'),
    )
    // A copy carries the sum. Adding to the stored likeCount would count the same likes again on
    // each read.
    return comment && { ...comment, likeCount: comment.likeCount + countOf('like', comment.id) }
  }),
]
