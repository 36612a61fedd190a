/*
 * Answers the calls for coupons that are handed out in timed sessions. No session is stored: its
 * id holds the round and the second of the start, so sessionOf can rebuild the same session from
 * an id that voucherGroup gave out earlier. Session details go out encrypted, and the request for
 * a coupon comes in encrypted with the same key. The grabs list is the shared record of who took
 * what: it decides the status of a session and picks the grabbed coupons out of a wallet.
 */
import dayjs, { type Dayjs } from 'dayjs'
import {
  cpStatus,
  distributeCoupon,
  type GrabDetail,
  type GrabPayload,
  groupBanners,
  groupCoupons,
  NOT_STARTED,
  sessionDetail,
  sessionRules,
  voucherGroup,
} from '../../src/subjects/grabs/api'
import { aesDecrypt, aesEncrypt } from '../../src/utils/cipher'
import { answer, Refusal } from '../service'
import { now, stamp, state } from '../state/sample'
import type { User } from '../state/users'
import { frontStatusOf, giveCoupon, walletOf } from '../state/wallet'
import { jumpTo } from '../world'
import { shopsIn } from '../world/couponActivities'
import { VOUCHER_GROUP } from '../world/draws'
import { picture } from '../world/entry'
import { image } from '../world/images'
import { claimant } from './couponActivities'

const KEY = import.meta.env.VITE_GRAB_KEY

/** Sessions come round again and again; `start` gives the one that is listed at a moment. */
const ROUNDS = [
  {
    name: '景区门票消费券',
    from: 60,
    off: 20,
    stock: 500,
    logo: picture('scenic', 'grab', { subject: 'coast', time: 'day' }),
    target: jumpTo('scenic', '鲸歌崖'),
    // Lands on a full minute 15 to 75 seconds ahead: 10:00:44 gives 10:01:00, and 10:00:45 gives
    // 10:02:00.
    start: (moment: Dayjs) => moment.add(75, 'second').startOf('minute'),
  },
  {
    name: '住宿消费券，仅剩一张',
    from: 300,
    off: 100,
    stock: 1,
    logo: picture('hotel', 'grab'),
    target: jumpTo('hotel', '鲸歌崖海景酒店'),
    // Already running when it is listed: at 10:20 the start is 10:00 and the end 12:00.
    start: (moment: Dayjs) => moment.startOf('hour'),
  },
  {
    name: '特产消费券',
    from: 50,
    off: 15,
    stock: 800,
    logo: picture('goods', 'grab', { subject: 'basket' }),
    target: jumpTo('store', '百灯巷老铺'),
    // 34 hours after midnight is 10:00 of the next day.
    start: (moment: Dayjs) => moment.startOf('day').add(34, 'hour'),
  },
]

/** The id of a session is its round, then the second of its start. */
function sessionOf(id: string) {
  // An id that begins with 2 picks ROUNDS[1]. One digit is read, so nine rounds are the limit, and
  // reordering them changes what ids already given out mean.
  const round = ROUNDS[Number(String(id)[0]) - 1]
  if (!round) throw new Refusal('00148', '场次不存在')
  const start = dayjs.unix(Number(String(id).slice(1)))
  return { ...round, id, startTime: stamp(start), endTime: stamp(start.add(2, 'hour')) }
}

const grabs = state((): { userId: string; sessionId: string; couponId: string }[] => [])

/**
 * Stock counts per session id, so a round is full again at its next start. The visitor's own grab
 * is looked for first: whoever took the last coupon sees it as grabbed, others as sold out.
 * Without a user nothing matches, and the stock alone decides.
 */
function statusOf(id: string, user?: User) {
  const taken = grabs().filter(({ sessionId }) => sessionId === id)
  if (taken.some(({ userId }) => userId === user?.id)) return cpStatus.grabbed
  return taken.length < sessionOf(id).stock ? cpStatus.available : cpStatus.soldOut
}

/**
 * Failed decryption and broken JSON end in the same refusal. A payload without a session id passes
 * here and is refused by sessionOf.
 */
function opened(data: string): GrabPayload {
  try {
    return JSON.parse(aesDecrypt(data, KEY))
  } catch {
    throw new Refusal('00147', '请求无效')
  }
}

const top = image('/coupon/group/top.png')
const title = image('/coupon/group/title.png')

export default [
  answer(groupBanners, () => ({
    activityTopBanner: top,
    activityTitleBanner: title,
    sessionTopBanner: top,
    sessionTitleBanner: title,
    couponTopBanner: top,
    couponTitleBanner: title,
  })),
  answer(voucherGroup, ({ groupId }) => ({
    name: '文旅消费券',
    groupStatus: groupId === VOUCHER_GROUP ? 1 : 0,
    couponActivityEntityList: ROUNDS.map(({ start }, index) =>
      sessionOf(`${index + 1}${start(now()).unix()}`),
    ),
  })),
  answer(sessionDetail, ({ id }, { user }) => {
    const { name, from, off } = sessionOf(id)
    const detail: GrabDetail = {
      cpStatus: statusOf(id, user),
      time: stamp(),
      couponTitle: `满${from}减${off}`,
      couponDescription: `${name}，每人每场限抢一张`,
    }
    return aesEncrypt(JSON.stringify(detail), KEY)
  }),
  answer(distributeCoupon, ({ data }, call) => {
    const user = claimant(call)
    const { id, name, from, off, startTime, endTime } = sessionOf(opened(data).couponActivityId)
    // Stamps are compared as text, so their format must sort in order of time.
    if (stamp() < startTime) throw new Refusal(NOT_STARTED, '活动未开始')
    // Comes before the stock check, so a second try is told of the first grab even when nothing is
    // left.
    if (statusOf(id, user) === cpStatus.grabbed) return { code: '2' }
    if (statusOf(id, user) === cpStatus.soldOut || stamp() > endTime) return { code: '1' }
    // The name is cut at the comma, which drops the remark on the stock. Prices are kept in
    // hundredths: 20 off from 60 becomes 2000 and 6000.
    const coupon = giveCoupon(user, {
      couponName: name.split('，')[0],
      seasonName: '文旅消费券',
      price: off * 100,
      conditionPrice: from * 100,
    })
    // Nothing is awaited between the stock check and this push, so two calls cannot both take the
    // last coupon.
    grabs().push({ userId: user.id, sessionId: id, couponId: coupon.id })
    return { code: '0' }
  }),
  answer(groupCoupons, (_, call) =>
    walletOf(claimant(call)).flatMap((coupon) => {
      // Coupons that came into the wallet some other way have no grab and are left out.
      const grab = grabs().find(({ couponId }) => couponId === coupon.id)
      if (!grab) return []
      return {
        ...coupon,
        spent: coupon.conditionPrice ?? 0,
        // Issued, whether usable or not yet; used; expired.
        status: [0, 0, 1, 2][frontStatusOf(coupon)],
        source: JSON.stringify(sessionOf(grab.sessionId).target),
      }
    }),
  ),
  answer(sessionRules, ({ id }) => ({
    rule: `<p>1. 本场共 ${sessionOf(id).stock} 张，先到先得，每人限抢一张。</p><p>2. 抢到后三十天内有效，下单时自动抵扣。</p><p>3. 消费券不能转赠，不找零，不折现。</p>`,
    merchantList: shopsIn('澜川市').map((shop) => ({ ...shop, merchantName: shop.name })),
  })),
]
