/*
 * Builds the accounts of the staff with the shops and spots they may work for, and the guests they
 * admitted earlier. Rights are worked out once from products, shops and plans, and members share
 * those lists.
 */
import { products } from './products'
import { plans } from './reservationPlans'
import { stores } from './stores'

const sellersOf = (businessTypeId: string) =>
  stores.filter(({ id }) =>
    products.some((one) => one.subMchId === id && String(one.businessTypeId) === businessTypeId),
  )

const everywhere = { ticketShops: sellersOf('1'), voucherShops: sellersOf('3'), spots: plans }
/**
 * The role name depends on being handed this very object: another one with empty lists would not
 * make a trainee.
 */
const nowhere: typeof everywhere = { ticketShops: [], voucherShops: [], spots: [] }

const member = (number: number, account: string, name: string, rights = everywhere) => ({
  account,
  userInfo: {
    userId: `8800${number}`,
    name,
    phone: `1370000000${number}`,
    roleName: rights === nowhere ? '实习生' : '检票员',
  },
  ...rights,
})

/**
 * The order matters: earlier guests take the first and the third member by position.
 */
export const staff = [
  member(1, 'gate', '东门检票员'),
  member(2, 'trainee', '林小禾', nowhere),
  member(3, 'westgate', '西门检票员'),
]

export type Staff = (typeof staff)[number]

export const STAFF_PASSWORD = '123456'

const guests = ['陆青禾', '许望舒', '周砚', '叶知秋', '江晚', '宋栖迟', '温以宁']

/** Who came through the gates before, two a day; every fourth took the west gate. */
export const earlierGuests = Array.from({ length: 36 }, (_, index) => ({
  name: guests[index % guests.length],
  phone: `1390000010${index % guests.length}`,
  daysAgo: 1 + Math.floor(index / 2),
  admittedBy: staff[index % 4 === 3 ? 2 : 0].userInfo.name,
}))
