import type { CreatorAccount } from '../../src/subjects/member/api'
import { Refusal, service } from '../service'

/** What a creator may change of the account. */
const EDITABLE = ['nickname', 'headImg', 'fullName', 'introduction', 'labelList'] as const

/** The visitor's creator account. */
const creator = service({
  '/business/app/mvh-user/queryForDetail': (_, call) => call.login().creator,
  '/business/user-subscribe/queryUserSubscribeStatistics': (_, call) => call.login().follows,
  '/business/app/mvh-user/update': (body: Partial<CreatorAccount>, call) => {
    const user = call.login()
    const account = user.creator
    if (!account) throw new Refusal('20007', '您还没有创作者账号')
    for (const key of EDITABLE) if (key in body) Object.assign(account, { [key]: body[key] })
    if (body.userId) account.userId = user.id
    return account
  },
})

export default [...creator('scenic-api')]
