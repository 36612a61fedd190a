// Journeys hold its conditions: tests/session.spec.ts and leaving.spec.ts.

import { setClock } from '@/platform/clock'
import { showToast } from '@/platform/dialog'
import { Page, seenPage } from '@/platform/pageStack'
import { forPresent, presence } from '@/platform/presence'
import { withoutNulls } from '@/platform/query'
import { onTap } from '@/platform/tap'
import { postForm, type UploadOptions } from '@/platform/transfer'
import { processEnv } from '@/process.env'
import { type Reply, type Service, services } from './endpoint'
import { isUnread, keepUnread, LOGIN_EXPIRED, type TransportFailure } from './failure'
import { channelHeaders } from './headers'
import { momentOf } from './time'
import { followDay } from './today'

export interface RequestOptions extends UploadOptions {
  custom?: { hideToast?: boolean }
  header?: Record<string, string>
  baseURL?: string
  /** It outlives the page. */
  keepalive?: boolean
  /** The call changes nothing: after an expired login it is sent again without one. */
  reads?: boolean
}

const TIMEOUT = 60_000
const hasExpired = (reply: Reply | null) => LOGIN_EXPIRED.includes(String(reply?.errorCode))

interface Setup {
  /** Who is logged in on the screen; another window may have changed that in storage already. */
  logins(): { token?: string; shopToken?: string; checkToken?: string }
  onLoginExpired(staff: boolean): void
}

let setup: Setup = { logins: () => ({}), onLoginExpired() {} }

export const setupHttp = (options: Setup) => {
  setup = options
}

export const succeeded = (reply: { errorCode?: unknown } | null | undefined) =>
  reply?.errorCode === '00000' || reply?.errorCode === 0

/** The service that an address lies under, once both are parsed. */
export function serviceAt(address: string) {
  const { origin, pathname } = new URL(address)
  return (Object.keys(services) as Service[]).find((name) => {
    const base = new URL(processEnv[name])
    return origin === base.origin && `${pathname}/`.startsWith(`${base.pathname}/`)
  })
}

function tokens() {
  const { token = '', shopToken, checkToken = '' } = setup.logins()
  return { user: token, shop: shopToken || token, staff: checkToken, none: '' }
}

/** The whole address of a path, which may begin with "/" or not. */
export const absolute = (address: string, base = processEnv.BASE_URL) =>
  /^https?:\/\//i.test(address)
    ? address
    : `${base.replace(/\/$/, '')}/${address.replace(/^\//, '')}`

interface Exchange extends UploadOptions {
  body: unknown
  header?: Record<string, string>
  keepalive?: boolean
}

/** Sends one request; gives what came in reply, a refusal too. */
async function exchange<T>(
  method: 'GET' | 'POST',
  address: string,
  token: string,
  { body, header, keepalive, ...upload }: Exchange,
): Promise<Reply<T> | null> {
  const askedAt = Date.now()
  let statusCode: number | undefined
  let reply: Reply<T> | null = null
  try {
    const headers = { ...header, ...channelHeaders(token) }
    const response = await (body instanceof FormData
      ? postForm(address, body, headers, upload)
      : fetch(address, {
          method,
          keepalive,
          headers: { ...(method === 'POST' && { 'Content-Type': 'application/json' }), ...headers },
          body: method === 'POST' ? JSON.stringify(body ?? {}) : undefined,
          signal: AbortSignal.timeout(TIMEOUT),
        }))
    statusCode = response.status
    // One that the browser has kept for a "GET" has the time of long ago.
    const told = method === 'POST' && response.headers.get('Date')
    if (told && setClock(momentOf(told), askedAt)) followDay()
    reply = withoutNulls(await response.json())
    // An expired login is the same whatever the status.
    if (!response.ok && !hasExpired(reply)) throw new Error(response.statusText)
    return reply
  } catch (error) {
    throw { statusCode, data: reply, error } satisfies TransportFailure
  }
}

/** On whose behalf something is asked for now. */
interface Asker {
  page: Page
  /** It only renews what is shown: no refusal takes the place of what the visitor reads. */
  isAside?: boolean
}

/** It counts for as long as the visitor sees the same page. */
let asker: (Asker & { seen?: Page }) | undefined
const current = (): Asker =>
  asker && asker.seen === seenPage()
    ? asker
    : // Before there is any page, nobody can have left it.
      { page: seenPage() ?? new Page({ path: '/' }) }

// A tap begins something of its own. It may come before any timer, where a reply keeps the phone busy.
onTap(() => {
  asker = undefined
})

/** Whose request begins now. */
export const askingPage = () => current().page

/** Begins a request for a page that the visitor may have left: what is refused is said there. */
export function askingFor<T>(page: Page, begin: () => T, isAside = current().isAside): T {
  const former = asker
  asker = { page, isAside, seen: seenPage() }
  try {
    return begin()
  } finally {
    asker = former
  }
}

/** What follows some work at once, as the next request does, is asked for on the same page. */
export function carryOn<T>(work: Promise<T>): Promise<T> {
  const { page } = current()
  return work.finally(() => {
    const next = { page, seen: seenPage() }
    asker = next
    setTimeout(() => {
      if (asker === next) asker = undefined
    })
  })
}

async function request<T>(
  method: 'GET' | 'POST',
  path: string,
  body: unknown,
  { custom, header, baseURL, reads = method === 'GET', ...upload }: RequestOptions = {},
): Promise<Reply<T>> {
  const own = current()
  const address = absolute(path, baseURL)
  const service = serviceAt(address)
  // The login token goes to our own services and nowhere else.
  const whose = service ? services[service].token : 'none'
  const login = () => header?.Authorization || tokens()[whose]
  const role = whose === 'staff' ? 'staff' : 'visitor'
  const isHere = presence(role)
  let token = ''
  const exchanged = forPresent(async () => {
    token = login()
    // A native page has logged somebody else in: nothing is sent, and no reply comes to them.
    if (!isHere()) return null
    return exchange<T>(method, address, token, { body, header, ...upload }).finally(setup.logins)
  }, role)
  const reply = await carryOn(exchanged)
  if (hasExpired(reply)) {
    const staff = whose === 'staff'
    // The refusal of an earlier login says nothing of the present one.
    if (token === login()) setup.onLoginExpired(staff)
    // What any visitor may see is there without the login.
    if (reads && token && !staff && !login()) {
      const options = { custom: { hideToast: true }, header, baseURL }
      return request<T>(method, path, body, options).catch(() => Promise.reject(reply))
    }
    throw reply
  }
  if (!reply || succeeded(reply) || !reply.message) return reply as Reply<T>
  // What stands on the screen may be why something else was refused, and stays.
  if (custom?.hideToast || own.isAside) throw reply
  if (own.page.isLeft) throw keepUnread(reply)
  const { message } = reply
  // An action may have taken it back meanwhile.
  own.page.tell(() => !isUnread(reply) && showToast(message))
  throw reply
}

/**
 * Requests to the services. A promise resolves with the whole envelope; a failure code without a
 * message resolves too, so whoever changes something tests `succeeded`.
 */
export const $http = {
  post: <T = unknown>(address: string, body?: unknown, options?: RequestOptions) =>
    request<T>('POST', address, body, options),
  get: <T = unknown>(address: string, options?: RequestOptions) =>
    request<T>('GET', address, undefined, options),
}
