/*
 * Holds the prizes of the lucky draw, the sequence in which draws bring them, and the wheels with
 * their running times. `LUCK` picks prizes by position, so reordering `prizes` changes what is won
 * as well as the layout of the wheel.
 */
import { prizeType } from '../../src/subjects/wheel/api'
import { inDays, picture } from './entry'
import { image } from './images'

export const VOUCHER_GROUP = '88001'

/**
 * Colours go without a leading "#", which in an address would start the fragment and cut off the
 * rest of the query. The bed tile becomes /menu/bed-fill.svg?color=8fb4f7&to=4e7fe0.
 */
const tile = (icon: string, color: string, to: string) =>
  image(`/menu/${icon}-fill.svg?color=${color}&to=${to}`)

const prize = (
  luckyDrawPrizeId: number,
  levelStr: string,
  name: string,
  img: string,
  type: number,
  about: string,
) => ({
  luckyDrawPrizeId,
  levelStr,
  name,
  img,
  prizeType: type,
  introduce: `<p>${about}</p>`,
})

/** In the order of the wheel. */
export const prizes = [
  prize(
    89101,
    '一等奖',
    '海景房一晚',
    tile('bed', '8fb4f7', '4e7fe0'),
    3,
    '鲸歌崖海景酒店大床房一晚，含双早。请提前三天联系客服预订。',
  ),
  prize(
    89102,
    '二等奖',
    '山海盲盒',
    tile('gift', 'ff9c8a', 'f2604d'),
    prizeType.box,
    '一元拆一只，里面是一件特产或文创。',
  ),
  prize(
    89103,
    '三等奖',
    '景区门票',
    tile('ticket', '6fdbec', '2fb4cb'),
    prizeType.code,
    '在鲸歌崖售票处出示兑换码，换成人票一张。',
  ),
  prize(
    89104,
    '四等奖',
    '折叠灯笼',
    picture('goods', 'prize', { subject: 'lantern' }),
    3,
    '百灯巷的折叠灯笼一盏，客服会联系你寄出。',
  ),
  prize(
    89105,
    '五等奖',
    '手冲咖啡',
    tile('coffee', 'f5cd6b', 'c9892e'),
    prizeType.code,
    '全省游客中心的咖啡角都可以兑换。',
  ),
]

/** What the draws of a user bring, in turn, so that a newcomer meets every kind. */
export const LUCK = [prizes[2], undefined, prizes[1], undefined, prizes[4], undefined, prizes[3]]

/**
 * The offsets count in days from the moment the module loads, and the fixed times stretch the span
 * over whole days: -5 and 25 run from midnight five days ago to the last second of the day 25 days
 * ahead. A process that keeps running keeps those dates.
 */
const wheel = (id: string, title: string, from: number, to: number) => ({
  id,
  title,
  beginTime: inDays(from, '00:00:00'),
  endTime: inDays(to, '23:59:59'),
})

/**
 * One wheel is open, one still to come and one long over, whenever the server starts.
 */
export const wheels = [
  wheel('89001', '山海好运大转盘', -5, 25),
  wheel('89002', '灯会转盘', 30, 45),
  wheel('89003', '啤酒花节转盘', -90, -60),
]
