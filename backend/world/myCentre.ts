/*
 * Holds the settings of the member's own page: the services in display order, the banner and the
 * switches for its sections. Each service pairs a page of the app with an icon and a label.
 */
import type { Property } from '../../src/subjects/properties/readers'
import { type AppPage, pageJump } from './appPages'
import { image } from './images'

/**
 * A filled icon in two colours, used for the first four services; the rest have the one-colour
 * line icon below.
 */
const tile = (name: string, from: string, to: string) =>
  image(`/menu/${name}.svg?color=${from}&to=${to}`)
const line = (name: string) => image(`/icon/${name}.svg?color=3d7f92`)

/**
 * The label defaults to the page's name, and a third argument changes only what is shown: '打卡' is
 * labelled '景点打卡' but still leads to '打卡'. The icon and name come after the spread so that they
 * win over fields of the same name.
 */
const service = (page: AppPage, icon: string, name: string = page) => ({
  ...pageJump(page),
  icon,
  name,
})

export const myConfig: Property<'myConfig'> = {
  member: { show: true },
  service: { show: true },
  serviceList: [
    service('我的订单', tile('receipt-fill', '8be0ec', '39b4cf')),
    service('我的券包', tile('ticket-fill', 'ffb0a0', 'f2694a')),
    service('我的预约', tile('calendar-check-fill', '8fdcae', '35b77f')),
    service('积分商城', tile('gift-fill', 'ffd08a', 'ff9c54')),
    service('酒店订单', line('bed-duotone')),
    service('我的拼团', line('users-three-duotone')),
    service('扫码支付', line('scan-duotone')),
    service('扫码订单', line('invoice-duotone')),
    service('常用联系人', line('address-book-duotone')),
    service('收货地址', line('package-duotone')),
    service('打卡', line('map-pin-duotone'), '景点打卡'),
    service('活动日历', line('calendar-dots-duotone')),
    service('问答游戏', line('question-duotone')),
    service('找导游', line('flag-pennant-duotone')),
    service('活动报名', line('flag-banner-duotone')),
    service('社区', line('planet-duotone')),
    service('我的创作', line('pencil-simple-line-duotone')),
    service('消息', line('bell-duotone')),
    service('AI助手', line('chat-teardrop-dots-duotone')),
    service('合作入驻', line('handshake-duotone')),
    service('投诉', line('megaphone-simple-duotone'), '在线投诉'),
    service('救援', line('lifebuoy-duotone'), '一键救援'),
    service('意见反馈', line('note-pencil-duotone')),
    service('检票核销', line('identification-badge-duotone')),
    service('设置', line('gear-six-duotone')),
  ],
  banner: { show: true, img: image('/my/banner.png'), jump: pageJump('领券') },
  collection: { show: true },
}
