import { checkRealName, completeProfile } from '../../src/subjects/member/api'
import {
  doTask,
  experienceHistory,
  isTaskDone,
  pointHistory,
  pointShopSize,
  rewardRules,
  taskMedalList,
  vipInfo,
} from '../../src/subjects/rewards/api'
import { isIdCard } from '../../src/utils/validate'
import { answer, paged, Refusal } from '../service'
import { historyOf, rewardsOf } from '../state/rewards'
import { now } from '../state/sample'
import { reward, type User } from '../state/users'
import { catalogue } from '../world/catalogue'
import { grades } from '../world/grades'
import { taskMedals } from '../world/medals'

/** Each earns as much experience as points. */
const tasks = {
  sign: { name: '每日签到', worth: 10, times: '每天一次' },
  share: { name: '每日分享', worth: 5, times: '每天一次' },
  info: { name: '完善个人信息', worth: 50, times: '限一次' },
}
type Task = keyof typeof tasks

const earn = (user: User, task: Task) => {
  const { name, worth } = tasks[task]
  reward(user, worth, worth, name)
}

const isDoneToday = (user: User, task: Task) =>
  rewardsOf(user).some(({ why, at }) => why === tasks[task]?.name && at.isSame(now(), 'day'))

const PROFILE = [
  'nick',
  'avatar',
  'name',
  'idcard',
  'sex',
  'birthday',
  'education',
  'interest',
  'occupation',
  'income',
  'address',
] as const

function verify(name = '', cardId = '') {
  if (!/^[\p{Script=Han}·]{2,}$/u.test(name) || !isIdCard(cardId))
    throw new Refusal('20007', '姓名与证件号不匹配')
}

const levels = grades.map(({ catchValue }, index) => ({
  levelName: `VIP${index + 1}`,
  upgrade: catchValue,
  validityName: index ? '一年' : '永久',
}))

export default [
  answer(rewardRules, () => ({
    ruleDes: [
      ...Object.values(tasks).map(
        ({ name, worth, times }) => `${name}：积分、经验值各加${worth}，${times}。`,
      ),
      '积分可在积分商城抵扣现金；经验值决定会员等级，不会被扣减。',
    ].join('\n'),
  })),
  answer(pointShopSize, () => [...catalogue.values()].filter((one) => one.pointCost).length),
  answer(taskMedalList, () => taskMedals),

  answer(isTaskDone, ({ taskType }, call) => isDoneToday(call.login(), taskType)),
  answer(doTask, ({ taskType }, call) => {
    const user = call.login()
    if (taskType !== 'sign' && taskType !== 'share') throw new Refusal('20008', '没有这个任务')
    if (user.member.status !== 1) throw new Refusal('20009', '会员卡已被冻结')
    if (isDoneToday(user, taskType)) throw new Refusal('20010', '今日奖励已领取')
    earn(user, taskType)
  }),
  answer(pointHistory, (page, call) => ({
    pointRecordPageResult: paged(historyOf(call.login(), 'points'), page),
  })),
  answer(experienceHistory, (page, call) => ({
    expRecordPageResult: paged(historyOf(call.login(), 'experience'), page),
  })),

  answer(checkRealName, ({ name, cardId }, call) => call.login() && verify(name, cardId)),
  answer(completeProfile, (form, call) => {
    const user = call.login()
    const { member } = user
    if (form.name?.trim()) verify(form.name, form.idcard)
    for (const key of PROFILE) Object.assign(member, { [key]: form[key] })
    if (member.isFinish === 0 || PROFILE.some((key) => (form[key] ?? '') === '')) return
    member.isFinish = 0
    earn(user, 'info')
  }),

  answer(vipInfo, (_, call) => {
    const { point = 0 } = call.login().member
    const lastLevel = levels.find(({ upgrade }) => upgrade > point)
    return {
      vipLevelList: levels,
      vipLevelUpgradeVo: {
        currentLevel: levels.findLast(({ upgrade }) => upgrade <= point),
        lastLevel,
        currentIntegral: point,
        lastLevelIntegral: lastLevel && lastLevel.upgrade - point,
      },
      integralRule: {
        consumeAmount: 100,
        consumePoint: 1,
        rechargeAmount: 1000,
        rechargePoint: 2,
        login: [
          { type: 1, point: 20 },
          { type: 0, point: 5 },
        ],
        share: [{ type: 0, point: tasks.share.worth }],
        rule: '<p>积分达到升级条件后自动升级，到期时按当时的积分重新评定。</p>',
      },
    }
  }),
]
