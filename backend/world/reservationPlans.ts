/*
 * Holds the data behind timed visits: which sites can be booked, the daily sessions and the texts
 * that explain the rules. Plans are filtered from `sites` and given a reservation id and tips by
 * name. The limits are constants that the rule text quotes, so the wording follows a change in
 * number.
 */
import type { HomeNoticeRecord, ReservationTipRecord } from '../../src/subjects/reservations/api'
import { scenicNamed } from './scenic'
import { sites } from './scenicSites'

/**
 * Keyed by the site's exact name; a site not listed gets undefined as its tips.
 */
const tips: Record<string, string> = {
  帆影渔村: '涨潮时滩涂栈道关闭，请留意村口的潮汐表。\n码头风大，请带一件外套。',
  白鹤湿地: '核心保护区在候鸟季不开放，请沿木栈道游览，不要使用无人机。',
}

/**
 * The spot's id with a 5 in front. scenicNamed throws on an unknown name, so every site that
 * passes the filter below must also be a scenic spot.
 */
export const planIdOf = (name: string) => `5${scenicNamed(name).id}`

/** The spots that take reservations or sell tickets. */
export const plans = sites
  .filter(({ status, reservationType }) => status && reservationType)
  .map((site) => ({ ...site, reservationId: planIdOf(site.name), tips: tips[site.name] }))

export type Plan = (typeof plans)[number]

export const OPEN_DAYS = 7
/**
 * Declared before `sessions`, which counts from it: the third session has one place left, with 199
 * taken, and the last is full.
 */
export const PLACES = 200
export const MOST_COMPANIONS = 3

/** The sessions of each day, with the places that others take of the next days' sessions. */
export const sessions = [
  { beginTime: '09:00', endTime: '11:00', taken: 64 },
  { beginTime: '11:00', endTime: '13:00', taken: 138 },
  { beginTime: '13:00', endTime: '15:00', taken: PLACES - 1 },
  { beginTime: '15:00', endTime: '17:00', taken: PLACES },
]

const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

export const rules: ReservationTipRecord = {
  status: 1,
  btnTitle: '预约须知',
  title: '分时预约须知',
  content: paragraphs(
    `一、可以预约今天起${OPEN_DAYS}天内的场次。每位预订人最多带${MOST_COMPANIONS}位同行人，均须实名。`,
    '二、请在所选时段内到达，向工作人员出示预约单上的二维码；过了时段，预约自动失效。',
    '三、行程有变，请在“我的预约”里取消，把名额留给别人。',
    '四、需要购票的景区，预约不代替门票。',
  ),
}

/** In their place at a spot that has no sessions. */
export const ticketRules: ReservationTipRecord = {
  status: 1,
  btnTitle: '入园须知',
  title: '入园须知',
  content: paragraphs(
    '一、购票即预约，不必另选场次。',
    '二、入园时出示“我的订单”里的核销码，并带好购票时填写的证件。',
    '三、能否退票，以每张门票的退款规则为准。',
  ),
}

/**
 * Takes its detail from `rules`, so the notice and the rules can't drift apart.
 */
export const notice: HomeNoticeRecord = {
  title: '预约公告',
  content: '为了大家都逛得从容，部分景区和场馆实行分时预约。预约免费，请按所选时段入园。',
  detailFlag: 1,
  detailTxt: '查看详情',
  detailTitle: rules.title,
  detailContent: rules.content,
}
