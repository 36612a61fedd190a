import { version } from '../../package.json'
import { storage } from './storage'

export interface SystemInfo {
  deviceId: string
  appVersion: string
  appVersionCode: number
  platform: 'ios' | 'android' | 'web'
  windowWidth: number
  windowHeight: number
  screenWidth: number
  screenHeight: number
  statusBarHeight: number
  safeAreaInsets: { top: number; right: number; bottom: number; left: number }
}

/** In points of the upright phone, also while it lies on its side. */
export const windowWidth = () =>
  Math.min(
    document.documentElement.clientWidth || 375,
    ...[screen.width, screen.height].filter(Boolean),
  )

/** 1.2.3 is 10203: the scheme by which builds are compared. */
export const versionCode = (name: string) =>
  Number(
    name
      .split('.')
      .map((part, index) => (index > 0 && Number(part) < 10 ? `0${part}` : part))
      .join(''),
  )

function deviceId() {
  const known = storage.get<string>('deviceId')
  if (known) return known
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  storage.set('deviceId', id)
  return id
}

function safeAreaInsets() {
  const probe = document.createElement('div')
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)'
  document.body.append(probe)
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(probe)
  probe.remove()
  const [top, right, bottom, left] = [paddingTop, paddingRight, paddingBottom, paddingLeft].map(
    (length) => Number.parseFloat(length) || 0,
  )
  return { top, right, bottom, left }
}

export function platformOf({ userAgent, maxTouchPoints }: Navigator): SystemInfo['platform'] {
  // An iPad calls itself a Mac, which has no touch screen.
  if (/iphone|ipad|ipod/i.test(userAgent) || (/macintosh/i.test(userAgent) && maxTouchPoints > 1))
    return 'ios'
  return /android/i.test(userAgent) ? 'android' : 'web'
}
export const platform = platformOf(navigator)

/** The app runs in WeChat's own browser. */
export const isWeChat = /micromessenger/i.test(navigator.userAgent)

/** Whether the visitor has asked the phone to leave out what moves. */
export const wantsNoMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches

export function getSystemInfo(): SystemInfo {
  const insets = safeAreaInsets()
  return {
    deviceId: deviceId(),
    appVersion: version,
    appVersionCode: versionCode(version),
    platform,
    windowWidth: windowWidth(),
    windowHeight: innerHeight,
    // The app's window is all the screen that it has, in a browser and in the frame on a desk.
    screenWidth: windowWidth(),
    screenHeight: innerHeight,
    statusBarHeight: insets.top,
    safeAreaInsets: insets,
  }
}

export type NetworkType = 'none' | 'wifi' | '2g' | '3g' | '4g' | 'unknown'

export function networkType(): NetworkType {
  if (!navigator.onLine) return 'none'
  const { connection } = navigator as { connection?: { type?: string; effectiveType?: string } }
  if (connection?.type === 'wifi') return 'wifi'
  return (connection?.effectiveType?.replace('slow-', '') as NetworkType) ?? 'unknown'
}

/** Opens an address that belongs to the phone: a call, a store page, a link of another app. */
export const openExternal = (address: string) => {
  location.href = address
}

/** The same in the place of the present page, to which the way back then does not lead. */
export const openExternalInstead = (address: string) => location.replace(address)

/** Loads the newest build of the app. */
export const reloadApp = () => location.reload()

/** Rings somebody. A code with * or # would change the phone's own settings, such as where calls go. */
export function makePhoneCall(number: string) {
  // Behind the first number may come an extension or another one.
  const [first] = (!/[*#]/.test(number) && number.match(/\+?\d[^\p{L},;，；、/]*/u)) || []
  if (first) openExternal(`tel:${first.replace(/[^\d+]/g, '')}`)
}

/** Answers whether the phone has taken the text. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    // Plain http addresses, as in a local network, have no clipboard.
    const field = document.createElement('textarea')
    field.value = text
    field.style.cssText = 'position:fixed;opacity:0'
    document.body.append(field)
    field.select()
    const isCopied = document.execCommand('copy')
    field.remove()
    return isCopied
  }
}
