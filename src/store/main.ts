import { defineStore } from 'pinia'
import { computed, watchEffect } from 'vue'
import { setPresent } from '@/platform/presence'
import { storage } from '@/platform/storage'
import type { SystemInfo } from '@/platform/system'
import type { City, StoredPosition } from '@/subjects/cities/api'
import type { LevelPrice, Stay } from '@/subjects/hotels/api'
import type { CheckUserInfo, UserInfo } from '@/subjects/member/api'
import { addressAt } from '@/subjects/nearby/api'
import type { RouteTheme } from '@/subjects/routes/api'
import { countKeyword, type HotelSearch } from '@/subjects/search/api'
import { ask, sendOff } from '@/utils/ask'
import { latest } from '@/utils/latest'
import { visitorAt } from '@/utils/located'
import { held, lasting, login, stored } from './entries'

/** The identity number of a member stays in memory. */
const withoutIdNumber = (user: UserInfo) =>
  user.memberInfo ? { ...user, memberInfo: { ...user.memberInfo, idcard: undefined } } : user

/** How many logins have ended on this phone: who is here without one is somebody else after each. */
export const ENDED_LOGINS = 'endedLogins'

/** The login, the visitor's place and what pages of one subject hand to each other. */
export const useMainStore = defineStore('main', () => {
  const user = login<UserInfo>(
    'userInfo',
    { merchantToken: 'shopToken', openId: 'openid', token: 'token' },
    { written: withoutIdNumber, lasting: ['openid'] },
  )
  const staff = login<CheckUserInfo>('checkUserInfo', { token: 'checkToken' })
  const userInfo = user.user

  /** Who is logged in; a native page may have written the same id as a number. */
  const present = computed(() => userInfo.value.id && String(userInfo.value.id))
  watchEffect(() => setPresent('visitor', present.value), { flush: 'sync' })
  watchEffect(() => setPresent('staff', staff.user.value.userId), { flush: 'sync' })

  /** Follows what a native page has changed of the logins. */
  function followLogins() {
    for (const one of [user, staff]) if (!one.isCurrent()) one.follow()
  }

  function updateUserInfo(part: Partial<UserInfo>) {
    const { id } = userInfo.value
    followLogins()
    if (userInfo.value.id !== id) return
    // Another window may have changed other fields; the member record is whole only in memory.
    const { memberInfo } = userInfo.value
    user.set({ ...userInfo.value, ...user.read(), memberInfo, ...part })
  }

  function clearLogin() {
    if (!user.isCurrent()) return user.follow()
    if (userInfo.value.token)
      storage.set(ENDED_LOGINS, (storage.get<number>(ENDED_LOGINS) ?? 0) + 1)
    user.set(null)
    // The list that was handed to the player holds the user's likes and unpublished videos.
    storage.remove('myVideoList')
  }

  const position = stored('cLocation', {} as Partial<StoredPosition>)
  const newestPosition = latest()
  /** Keeps a position, with the name of its city where the service knows it. */
  async function setLocation(found: StoredPosition) {
    const isNewest = newestPosition()
    const { latitude, longitude } = found
    const location = `${longitude}, ${latitude}`
    const place = await ask(addressAt, { location }).then(
      (address) => address?.addressComponent,
      () => undefined,
    )
    if (!isNewest()) return
    if (place) found.lastLoginIp = place.city || ''
    position.setCLocation(found)
  }

  const search = lasting('searchData', { title: '', srcId: '', dataType: '' } as HotelSearch)
  function setSearchData(choice: HotelSearch) {
    if (!('keywords' in choice)) return
    search.setSearchData(choice)
    if (choice.id) sendOff(countKeyword, choice)
  }
  const clearSearchData = () => search.setSearchData({})

  return {
    userInfo,
    setUserInfo: user.set,
    present,
    updateUserInfo,
    clearLogin,
    token: computed(() => userInfo.value.token ?? ''),
    setToken: user.setPart('token'),
    shopToken: computed(() => userInfo.value.merchantToken ?? ''),
    setShopToken: user.setPart('merchantToken'),
    checkUserInfo: staff.user,
    setCheckUserInfo: staff.set,
    checkToken: computed(() => staff.user.value.token ?? ''),
    setCheckToken: staff.setPart('token'),
    followLogins,

    ...stored('windowInfo', null as SystemInfo | null),
    ...stored('city', {} as Partial<City>),
    ...stored('cityList', [] as City[]),
    cLocation: position.cLocation,
    setLocation,
    visitor: computed(() => visitorAt(position.cLocation.value)),
    /** False once the check-in map has been refused a position. */
    ...held('noLocation', null as false | null),
    /** Area code of this app's channel. */
    ...held('channelCode', ''),
    /** Slot of the configurable page opened last, 0 to 4. */
    ...held('diyIndex', 0),

    /** The route theme chosen last. */
    ...stored('guidelines', {} as Partial<RouteTheme>),
    ...stored('linesList', [] as RouteTheme[]),

    /** The scenic spot whose mini-site is open. */
    ...held('scenicId', ''),
    ...held('scenicName', ''),
    ...held('subMchId', ''),
    /** The visitor stands inside it. */
    ...held('inScenic', false),

    /** The notice of the coupon that was tapped last, as HTML. */
    ...held('receiveNotice', ''),

    /** What hotels are looked for by. */
    ...lasting('calendar', {} as Partial<Stay>),
    ...lasting('levelPrice', {} as Partial<LevelPrice>),
    searchData: search.searchData,
    setSearchData,
    clearSearchData,
  }
})
