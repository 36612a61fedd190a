import { processEnv } from '@/process.env'

/** Sets the accent tokens: `color` marks, and the darker `ink` is for texts and what lies under them. */
const tone = (color: string, ink: string) => ({
  '--accent': color,
  '--accent-soft': `${color}29`,
  '--accent-faint': `${color}0a`,
  '--accent-strong': ink,
  '--accent-fill': ink,
  '--van-primary-color': ink,
})

/** The accent of the staff's pages. */
export const staffTone = tone('#2283fd', '#146cdb')

/** What is written off. */
export const Kind = { ticket: 0, voucher: 1, reservation: 2 } as const
export type Kind = (typeof Kind)[keyof typeof Kind]

/** By `Kind`, which is also their order as tabs. */
export const kinds = [
  {
    name: '票务商品',
    tone: staffTone,
    scope: { name: '店铺', note: '（可检票）', list: 'verifyTicketSubMchNameList' },
  },
  {
    name: '券类商品',
    tone: tone('#22b938', '#15862a'),
    scope: { name: '店铺', note: '（可核销）', list: 'verifyCouponSubMchNameList' },
  },
  {
    name: '景区预约',
    tone: tone('#ff9f06', '#b85c00'),
    scope: { name: '景区预约', note: '（可核销）', list: 'verifyReservationScenicNameList' },
  },
] as const

/** A row of tabs marks the current kind by its bar alone. */
export const tabTone = (kind: Kind) => ({ ...kinds[kind].tone, '--accent-strong': 'var(--text)' })

export const staffIcon = (name: string) => `${processEnv.IMG_URL}/checkedPKG/${name}.png`
