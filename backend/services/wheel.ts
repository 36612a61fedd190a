/*
 * Runs the prize wheels: their list, their pages, the draw and the details of a prize. Every draw
 * is stored as a spin, and chances left, wins and player numbers are all counted from those spins
 * rather than kept separately. A box prize also opens the right to order that box, tied to the
 * spin by its record id.
 */
import {
  doExecDraw,
  drawActivity,
  drawList,
  INVALID_LINK,
  prizeDetail,
  prizeType,
} from '../../src/subjects/wheel/api'
import { answer, paged, Refusal } from '../service'
import { awardBox, mayOrderBox } from '../state/boxes'
import { newId, stamp, state } from '../state/sample'
import type { User } from '../state/users'
import { LUCK, prizes, wheels } from '../world/draws'
import { inDays } from '../world/entry'

type Wheel = (typeof wheels)[number]

interface Spin {
  recordId: string
  userId: string
  wheel: Wheel
  winningTime: string
  /**
   * Absent when the spin won nothing; the spin still counts as a chance used.
   */
  prize?: (typeof prizes)[number]
  mysteryBoxId?: string
}

const CHANCES_A_DAY = 5

/** The newest first. */
const spins = state((): Spin[] => [])

/**
 * Wheels are compared by identity, which works because spins keep the very object from the world
 * list.
 */
const spinsOf = (user: User, wheel: Wheel) =>
  spins().filter((one) => one.userId === user.id && one.wheel === wheel)

const winsOf = (user: User, wheel: Wheel) =>
  spinsOf(user, wheel).flatMap(({ prize, recordId }) => (prize ? { ...prize, recordId } : []))

/**
 * A full time stamp sorts after its own bare date, so only today's spins pass the comparison.
 * After 2 spins today, 3 chances remain.
 */
const chancesOf = (user: User, wheel: Wheel) =>
  CHANCES_A_DAY -
  spinsOf(user, wheel).filter((one) => one.winningTime > stamp().slice(0, 10)).length

/**
 * Stamps compare as text, and both the first and the last moment belong to the running period.
 */
function stateOf({ beginTime, endTime }: Wheel) {
  if (stamp() < beginTime) return '未开始'
  return stamp() > endTime ? '已结束' : '进行中'
}

function wheelOf(id: unknown) {
  const wheel = wheels.find((one) => one.id === id)
  if (!wheel) throw new Refusal(INVALID_LINK, '活动链接无效')
  return wheel
}

export default [
  answer(drawList, (page, call) => {
    const user = call.login()
    const summaries = wheels.map((wheel) => ({
      ...wheel,
      state: stateOf(wheel),
      number: spinsOf(user, wheel).length,
      winningNumber: winsOf(user, wheel).length,
      redemptionNumber: spinsOf(user, wheel).filter(
        (one) => one.mysteryBoxId && !mayOrderBox(user, one.recordId),
      ).length,
    }))
    return paged(summaries, page)
  }),
  answer(drawActivity, ({ id }, call) => {
    const [user, wheel] = [call.login(), wheelOf(id)]
    // A set, so a user who spins five times is one player.
    const players = new Set(spins().flatMap((one) => (one.wheel === wheel ? one.userId : [])))
    return {
      ...wheel,
      organizer: '省文化和旅游推广中心',
      introduce: `<p>每人每天有${CHANCES_A_DAY}次机会。奖品请在兑奖期限内使用，过期作废。</p>`,
      isLimitTimes: true,
      timesLimit: chancesOf(user, wheel),
      personNumber: stateOf(wheel) === '未开始' ? 0 : 2860 + players.size,
      surplusPrizeNum: stateOf(wheel) === '已结束' ? 0 : 500,
      prizeDataItems: prizes,
      winningPrizeDataItems: winsOf(user, wheel),
    }
  }),
  answer(doExecDraw, ({ id }, call) => {
    const [user, wheel] = [call.login(), wheelOf(id)]
    if (stateOf(wheel) !== '进行中') throw new Refusal('20060', `活动${stateOf(wheel)}`)
    if (!chancesOf(user, wheel)) throw new Refusal('20061', '抽奖次数已用完')
    // The outcome follows from how often the user has spun this wheel: the first spin takes entry
    // 0, and the list starts over at its end. It must be read before the new spin is stored.
    const prize = LUCK[spinsOf(user, wheel).length % LUCK.length]
    const recordId = newId()
    // The same record id goes into the spin, so the order form can later name the win.
    const mysteryBoxId = prize?.prizeType === prizeType.box ? awardBox(user, recordId) : undefined
    spins().unshift({ recordId, userId: user.id, wheel, winningTime: stamp(), prize, mysteryBoxId })
    return prize && { ...prize, recordId }
  }),
  answer(prizeDetail, ({ id, recordId }, call) => {
    const user = call.login()
    // The user must match too, so somebody else's record id does not open a win.
    const win = spins().find((one) => one.recordId === recordId && one.userId === user.id)
    // Without a win the prize is shown by its own id, with no winning time and a text in place of
    // the code.
    const prize = win?.prize ?? prizes.find((one) => one.luckyDrawPrizeId === Number(id))
    return (
      prize && {
        ...prize,
        beginTime: wheels[0].beginTime,
        endTime: inDays(60, '23:59:59'),
        winningTime: win?.winningTime,
        code: win ? `SH${win.recordId.slice(-6)}` : '中奖后可见',
        mysteryBoxId: win?.mysteryBoxId,
        mysteryBoxIsOrder: Boolean(win?.mysteryBoxId) && mayOrderBox(user, win?.recordId ?? ''),
        mysteryBoxFailMsg: '这只盲盒已经下过单，可在“我的订单”中查看',
        mobile: '0500-6120120',
        wechat: 'mirevo-service',
      }
    )
  }),
]
