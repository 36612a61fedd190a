import {
  accountAudit,
  accountStateOf,
  applyForAccount,
  changeCreatorAccount,
  creatorAccount,
  followCounts,
  sendApplicationCode,
  stopAccount,
} from '../../src/subjects/creator/api'
import { answer, Refusal } from '../service'
import { followCountsOf } from '../state/follows'
import { isOwner, posts } from '../state/posts'
import { newId, review } from '../state/sample'
import type { User } from '../state/users'

/** What a creator may change of the account. */
const EDITABLE = ['nickname', 'headImg', 'fullName', 'introduction', 'labelList'] as const

function accountOf({ creator }: User) {
  if (!creator) throw new Refusal('20007', '您还没有创作者账号')
  return creator
}

const worksOf = (user: User) => posts().filter((post) => isOwner(user, post))

/** The visitor's creator account. */
export default [
  answer(creatorAccount, (_, call) => call.login().creator),
  answer(followCounts, (_, call) => followCountsOf(call.login())),
  answer(changeCreatorAccount, (body, call) => {
    const user = call.login()
    const account = accountOf(user)
    for (const key of EDITABLE) if (key in body) Object.assign(account, { [key]: body[key] })
    if (body.userId) account.userId = user.id
    for (const post of worksOf(user))
      Object.assign(post, { publishName: account.nickname, publishImg: account.headImg })
    return account
  }),

  answer(sendApplicationCode, (_, call) => void call.login()),
  answer(applyForAccount, ({ nickname, introduction, headImg, fullName }, call) => {
    const user = call.login()
    if (!['none', 'incomplete', 'rejected'].includes(accountStateOf(user.creator) ?? ''))
      throw new Refusal('20008', '请勿重复申请')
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
      const account = accountOf(user)
      account.auditStatus = isApproved ? accountAudit.approved : accountAudit.rejected
      if (!isApproved) account.auditReason = '认证图片不清晰，请重新上传'
    })
  }),
  answer(stopAccount, (_, call) => {
    const user = call.login()
    for (const stopped of [accountOf(user), ...worksOf(user)]) stopped.status = 0
  }),
]
