/*
 * Defines the member grades and finds the one that an amount of experience has reached. `gradeFor`
 * takes the last grade whose threshold is met, so the thresholds must rise down the list: 999 is
 * still silver, 1000 is gold. A value below every threshold falls back to the first grade.
 */
import type { Grade } from '../../src/subjects/member/api'
import { image } from './images'

interface Privilege {
  name: string
  icon: string
}

/**
 * The order is the order of unlocking: a grade takes the first so many, so a higher one keeps all
 * that the lower ones have. Inserting in the middle shifts the privileges of the grades.
 */
const privileges: Privilege[] = [
  { name: '生日礼遇', icon: 'cake-fill' },
  { name: '积分兑换', icon: 'gift-fill' },
  { name: '门票优惠', icon: 'ticket-fill' },
  { name: '优先预约', icon: 'calendar-check-fill' },
  { name: '酒店升级', icon: 'bed-fill' },
  { name: '专属客服', icon: 'headset-fill' },
  { name: '景区快捷通道', icon: 'lightning-fill' },
  { name: '年度旅行礼', icon: 'airplane-tilt-fill' },
]

/**
 * `count` feeds both the text and the icons, which keeps them in step. Above eight it would simply
 * give the whole list.
 */
const grade = (
  id: string,
  name: string,
  catchValue: number,
  picture: string,
  backColor: string,
  count: number,
): Grade => ({
  id,
  name,
  catchValue,
  cardUrl: image(`/my/grade/${picture}.png`),
  mark: image(`/my/grade/${picture}-mark.png`),
  backColor,
  userPrivilege: privileges
    .slice(0, count)
    .map((one) => one.name)
    .join('、'),
  equitiesList: privileges.slice(0, count).map((one) => ({
    name: one.name,
    iconUrl: image(`/menu/${one.icon}.svg?color=f6dc9f&to=c99743`),
  })),
})

/** The grades of the members, lowest first. */
export const grades = [
  grade('1', '银卡会员', 0, 'silver', '#E3EBF5', 2),
  grade('2', '金卡会员', 1000, 'gold', '#FDECC2', 4),
  grade('3', '铂金会员', 5000, 'platinum', '#CDE9F2', 6),
  grade('4', '钻石会员', 20_000, 'diamond', '#DCD4FF', 8),
]

/** The grade that so much experience has reached. */
export const gradeFor = (expValue: number) =>
  grades.findLast(({ catchValue }) => expValue >= catchValue) ?? (grades[0] as Grade)
