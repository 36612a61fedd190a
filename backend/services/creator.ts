/*
 * Answers the calls around a creator account: reading it, changing it, applying for one and
 * stopping it. The account hangs on the user as user.creator, and handlers that need one get it
 * through accountOf(), which refuses users without it. An application stores a submitted account
 * at once, and the callback given to review() later settles its audit status.
 */
import {
  accountAudit,
  applyForAccount,
  changeCreatorAccount,
  creatorAccount,
  followCounts,
  mayApply,
  sendApplicationCode,
  stopAccount,
} from '../../src/subjects/creator/api'
import type { CreatorAccount } from '../../src/subjects/member/api'
import { answer, Refusal } from '../service'
import { followCountsOf } from '../state/follows'
import { postsOf, setAccountStatus } from '../state/posts'
import { newId, review } from '../state/sample'
import { type User, userWithId } from '../state/users'
import { placeLabels } from '../world/labels'
import { people } from '../world/people'

/** What a creator may change of the account. */
const EDITABLE = ['nickname', 'headImg', 'fullName', 'introduction', 'labelList'] as const

function accountOf({ creator }: User) {
  if (!creator) throw new Refusal('20007', '您还没有创作者账号')
  return creator
}

/** Of somebody else's account, only what the home of a creator shows. */
function publicAccount(phone: string): CreatorAccount | undefined {
  // Fixed people come first. Otherwise the user's id is built by putting a 9 before the phone
  // number, and someone without an account gives undefined.
  const person = people.find((one) => one.phone === phone)
  if (person) return { id: person.id, labelList: placeLabels(person.labels), showLable: 1 }
  const account = userWithId(`9${phone}`)?.creator
  if (!account) return undefined
  // The fields are picked one by one, so phone, fullName, userId and auditReason stay out. A field
  // added to the account is not public until it is named here.
  const { id, isPerfect, auditStatus, nickname, headImg, introduction, labelList, showLable } =
    account
  return { id, isPerfect, auditStatus, nickname, headImg, introduction, labelList, showLable }
}

/** The visitor's creator account. */
export default [
  answer(creatorAccount, ({ phone }, call) =>
    !phone || phone === call.user?.phone ? call.login().creator : publicAccount(phone),
  ),
  answer(followCounts, ({ appUserId }, call) =>
    followCountsOf(appUserId ?? call.login().id, call.user),
  ),
  answer(changeCreatorAccount, (body, call) => {
    const user = call.login()
    const account = accountOf(user)
    // Only listed keys that the body contains are written; a key left out keeps its old value.
    for (const key of EDITABLE) if (key in body) Object.assign(account, { [key]: body[key] })
    // The body merely triggers this. The id written is that of the login, whatever the body says.
    if (body.userId) account.userId = user.id
    // Posts carry their own copy of the author's name and picture, so those are renewed along with
    // the account.
    for (const post of postsOf(user))
      Object.assign(post, { publishName: account.nickname, publishImg: account.headImg })
    return account
  }),

  answer(sendApplicationCode, (_, call) => void call.login()),
  answer(applyForAccount, ({ nickname, introduction, headImg, fullName }, call) => {
    const user = call.login()
    if (!mayApply(user.creator)) throw new Refusal('20008', '请勿重复申请')
    // Applying again keeps the account's id but replaces the rest, which also drops an earlier
    // auditReason.
    user.creator = {
      id: user.creator?.id ?? newId(),
      userId: user.id,
      phone: user.phone,
      nickname,
      introduction,
      headImg,
      fullName,
      isPerfect: 1,
      auditStatus: accountAudit.submitted,
      status: 1,
    }
    review(nickname + introduction, (isApproved) => {
      // Looked up again, so the verdict lands on the account the user has at that moment.
      const account = accountOf(user)
      account.auditStatus = isApproved ? accountAudit.approved : accountAudit.rejected
      if (!isApproved) account.auditReason = '认证图片不清晰，请重新上传'
    })
  }),
  answer(stopAccount, (_, call) => accountOf(call.login()) && setAccountStatus(call.login(), 0)),
]
