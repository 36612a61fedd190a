import { changeCreatorAccount, creatorAccount, followCounts } from '../../src/subjects/creator/api'
import { answer, Refusal } from '../service'
import { followCountsOf } from '../state/follows'

/** What a creator may change of the account. */
const EDITABLE = ['nickname', 'headImg', 'fullName', 'introduction', 'labelList'] as const

/** The visitor's creator account. */
export default [
  answer(creatorAccount, (_, call) => call.login().creator),
  answer(followCounts, (_, call) => followCountsOf(call.login())),
  answer(changeCreatorAccount, (body, call) => {
    const user = call.login()
    const account = user.creator
    if (!account) throw new Refusal('20007', '您还没有创作者账号')
    for (const key of EDITABLE) if (key in body) Object.assign(account, { [key]: body[key] })
    if (body.userId) account.userId = user.id
    return account
  }),
]
