import { defineStore } from 'pinia'
import { computed, type Ref, ref, shallowRef, watch, watchEffect } from 'vue'
import { arrive } from '@/platform/presence'
import { followStorage, storage } from '@/platform/storage'
import type { SystemInfo } from '@/platform/system'
import type { City, StoredPosition } from '@/subjects/cities/api'
import type { LevelPrice, Stay } from '@/subjects/hotels/api'
import type { CheckUserInfo, UserInfo } from '@/subjects/member/api'
import { addressAt } from '@/subjects/nearby/api'
import type { RouteTheme } from '@/subjects/routes/api'
import { countKeyword, type HotelSearch } from '@/subjects/search/api'
import { ask, tell } from '@/utils/ask'
import { latest } from '@/utils/latest'
import { visitorAt } from '@/utils/located'

type Entry<K extends string, T, S> = Record<K, T> &
  Record<`set${Capitalize<K>}`, (value: S) => void>

const entry = <K extends string, T, S>(key: K, value: T, set: (value: S) => void) =>
  ({ [key]: value, [`set${key[0].toUpperCase()}${key.slice(1)}`]: set }) as Entry<K, T, S>

/** A value of this run. */
function held<K extends string, T>(key: K, initial: T) {
  const state = ref(initial) as Ref<T>
  return entry(key, state, (value: T) => {
    state.value = value
  })
}

/** The kind of a stored value; a list counts as one only if it holds records, as all of ours do. */
const kindOf = (value: unknown) =>
  Array.isArray(value)
    ? value.every((entry) => entry && typeof entry === 'object') && 'list'
    : typeof value

/** What storage holds under a key, unless an older version has left something of another kind. */
function recall<T>(key: string, fallback: T): T | null {
  const value = storage.get<T>(key) ?? null
  if (value === null || kindOf(value) === kindOf(fallback)) return value
  storage.remove(key)
  return null
}

interface StoredOptions<T> {
  /** It follows other windows. */
  isShared?: boolean
  /** What of it is written. */
  written?: (value: T | null) => unknown
}

/** A value that is kept in storage under its own name. */
function stored<K extends string, T>(
  key: K,
  fallback: T,
  { isShared, written = (value) => value }: StoredOptions<NoInfer<T>> = {},
) {
  const state = shallowRef(recall(key, fallback))
  if (isShared)
    followStorage((changed) => {
      if (changed === key || changed === null) state.value = recall(key, fallback)
    })
  return entry(
    key,
    computed<T>(() => state.value || fallback),
    (value: T | null) => {
      storage.set(key, written(value))
      state.value = value
    },
  )
}

/** The identity number of a member stays in memory. */
const withoutIdNumber = (user: UserInfo | null) =>
  user?.memberInfo ? { ...user, memberInfo: { ...user.memberInfo, idcard: undefined } } : user

/** The login, the visitor's place and what pages of one subject hand to each other. */
export const useMainStore = defineStore('main', () => {
  // A login is one record with its tokens, so that it is whole or not there, in any window.
  const { userInfo, setUserInfo } = stored('userInfo', {} as UserInfo, {
    isShared: true,
    written: withoutIdNumber,
  })
  const staff = stored('checkUserInfo', {} as CheckUserInfo, { isShared: true })

  const tokens = {
    token: computed(() => userInfo.value.token ?? ''),
    shopToken: computed(() => userInfo.value.merchantToken ?? ''),
    checkToken: computed(() => staff.checkUserInfo.value.token ?? ''),
  }
  // Pages of a native shell read them from storage; the app does not.
  for (const [key, token] of Object.entries(tokens))
    watch(token, (text) => (text ? storage.set(key, text) : storage.remove(key)), {
      immediate: true,
      flush: 'sync',
    })

  watchEffect(() => arrive('visitor', userInfo.value.id), { flush: 'sync' })
  watchEffect(() => arrive('staff', staff.checkUserInfo.value.userId), { flush: 'sync' })

  const storedLogin = () => recall('userInfo', {} as UserInfo)
  /** Not so while another window has changed the login and this one has yet to follow. */
  const isStored = () => storedLogin()?.token === userInfo.value.token

  function updateUserInfo(part: Partial<UserInfo>) {
    // Another window may have changed other fields; the member record is whole only in memory.
    const { memberInfo } = userInfo.value
    if (isStored()) setUserInfo({ ...storedLogin(), memberInfo, ...part })
  }

  function clearLogin() {
    if (!isStored()) return setUserInfo(storedLogin())
    setUserInfo(null)
    // The list that was handed to the player holds the user's likes and unpublished videos; an
    // older version kept the open id by itself.
    for (const key of ['userInfo', 'myVideoList', 'openid']) storage.remove(key)
  }

  const position = stored('cLocation', {} as Partial<StoredPosition>)
  const newestPosition = latest()
  /** Keeps a position, with the name of its city where the service knows it. */
  async function setLocation(found: StoredPosition) {
    const isNewest = newestPosition()
    const { latitude, longitude } = found
    const place = await ask(addressAt, { location: `${longitude}, ${latitude}` }).then(
      (address) => address?.addressComponent,
      () => undefined,
    )
    if (!isNewest()) return
    if (place) found.lastLoginIp = place.city || ''
    position.setCLocation(found)
  }

  const searchData = ref<HotelSearch>({ title: '', srcId: '', dataType: '' })
  function setSearchData(choice: HotelSearch) {
    if (!('keywords' in choice)) return
    searchData.value = choice
    if (choice.id) tell(countKeyword, choice)
  }
  const clearSearchData = () => {
    searchData.value = {}
  }

  return {
    userInfo,
    setUserInfo,
    updateUserInfo,
    clearLogin,
    ...tokens,
    ...staff,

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
    ...held('calendar', {} as Partial<Stay>),
    ...held('levelPrice', {} as Partial<LevelPrice>),
    searchData,
    setSearchData,
    clearSearchData,
  }
})
