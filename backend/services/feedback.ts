/*
 * Answers the help questions, takes suggestions and requests for cooperation, and plays the
 * operator who replies to them after a delay. Suggestions are kept per user id with the newest
 * first, and a reply is written into the stored record itself. Asking for help is also the way
 * back for a stopped creator account.
 */
import { requestCooperation } from '../../src/subjects/cooperation/api'
import {
  commonProblems,
  feedbackBar,
  type SuggestionRecord,
  sendSuggestion,
  suggestionPage,
} from '../../src/subjects/feedback/api'
import { answer, paged, Refusal } from '../service'
import { sendMessage } from '../state/messages'
import { setAccountStatus } from '../state/posts'
import { later, OPERATOR_DELAY, stamp, state } from '../state/sample'
import type { User } from '../state/users'

const PROBLEMS = {
  '买好的门票在哪里查看？': '在“我的 - 我的订单”中打开订单，入园时出示二维码或身份证即可。',
  '如何申请退款？': '在订单详情中申请退款，审核通过后款项原路退回。能否退款以商品的退款规则为准。',
  '怎样开具发票？': '酒店的发票请向前台索取；其他订单请拨打订单详情中商家的电话，由商家开具。',
  '预约后不能按时到场怎么办？': '请在“我的 - 我的预约”中取消，再重新预约合适的场次。',
  '积分和经验值有什么区别？': '积分可在积分商城抵扣现金；经验值决定会员等级，不会被扣减。',
  '亲属卡怎么使用？': '下单时选择亲属卡支付，款项从赠卡人的余额中扣除，以剩余额度为限。',
  '发布的攻略为什么还看不到？': '作品通过审核后才会公开，进度可在“我的 - 我的创作”中查看。',
}

const BARRED = '您的账号暂时不能提交反馈，请联系客服'
/**
 * Any member status other than 1 bars the user. feedbackBar reports this beforehand, and
 * sendSuggestion checks it again.
 */
const isBarred = ({ member }: User) => member.status !== 1

const suggestions = state(() => new Map<string, SuggestionRecord[]>())
const suggestionsOf = ({ id }: User) => suggestions().get(id) ?? []

export default [
  answer(commonProblems, () =>
    Object.entries(PROBLEMS).map(([problem, answer]) => ({ problem, answer })),
  ),
  answer(feedbackBar, (_, call) =>
    isBarred(call.login()) ? { data: true, message: BARRED } : { data: false },
  ),
  answer(sendSuggestion, (suggestion, call) => {
    const user = call.login()
    if (isBarred(user)) throw new Refusal('20011', BARRED)
    if (!suggestion.suggestionContent?.trim()) throw new Refusal('20012', '请填写意见描述')
    const record: SuggestionRecord = { ...suggestion, suggestionTime: stamp() }
    // A new array is stored, but it holds the same record object, so the delayed reply below
    // appears in the user's list.
    suggestions().set(user.id, [record, ...suggestionsOf(user)])
    later(OPERATOR_DELAY, () => {
      record.replyContent = '感谢您的反馈，我们已转给相关同事跟进。祝您旅途愉快！'
      record.replyUserName = '客服小澜'
      record.replyTime = stamp()
      // Only a status of exactly 0 goes on. A user without a creator account has undefined here
      // and keeps the ordinary reply.
      if (user.creator?.status !== 0) return
      setAccountStatus(user, 1)
      // Replaces the reply set above, once the account's status is back at 1.
      record.replyContent = '您的创作者账号已恢复，作品也重新公开了。'
    })
  }),
  answer(suggestionPage, (page, call) => paged(suggestionsOf(call.login()), page)),

  answer(requestCooperation, ({ username, areaCode, type }, { user }) => {
    if (!username || !areaCode || !type) throw new Refusal('20013', '请填写完整信息')
    const message = `${username}，您好。商务同事已收到您的合作意向，会在三个工作日内与您联系。`
    // No login is needed for this call, so the user id may be undefined when the message is sent.
    later(OPERATOR_DELAY, () => sendMessage({ userId: user?.id, title: '合作申请已受理', message }))
  }),
]
