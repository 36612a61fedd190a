// Journeys hold its conditions: tests/session.spec.ts and leaving.spec.ts.

import { setClock } from '@/platform/clock'
import { forPresent, presence } from '@/platform/presence'
import { withoutNulls } from '@/platform/query'
import { postForm, type UploadOptions } from '@/platform/transfer'
import { processEnv } from '@/process.env'
import { type Reply, type Service, services } from './endpoint'
import { LOGIN_EXPIRED, type TransportFailure } from './failure'
import { channelHeaders } from './headers'
import { momentOf } from './time'
import { followDay } from './today'

export interface RequestOptions extends UploadOptions {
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

async function request<T>(
  method: 'GET' | 'POST',
  path: string,
  body: unknown,
  { header, baseURL, reads = method === 'GET', ...upload }: RequestOptions = {},
): Promise<Reply<T>> {
  const address = absolute(path, baseURL)
  const service = serviceAt(address)
  // The login token goes to our own services and nowhere else.
  const whose = service ? services[service].token : 'none'
  const login = () => header?.Authorization || tokens()[whose]
  const role = whose === 'staff' ? 'staff' : 'visitor'
  const isHere = presence(role)
  let token = ''
  const reply = await forPresent(async () => {
    token = login()
    // A native page has logged somebody else in: nothing is sent, and no reply comes to them.
    if (!isHere()) return null
    return exchange<T>(method, address, token, { body, header, ...upload }).finally(setup.logins)
  }, role)
  if (hasExpired(reply)) {
    const staff = whose === 'staff'
    // The refusal of an earlier login says nothing of the present one.
    if (token === login()) setup.onLoginExpired(staff)
    // What any visitor may see is there without the login.
    if (reads && token && !staff && !login())
      return request<T>(method, path, body, { header, baseURL }).catch(() => Promise.reject(reply))
    throw reply
  }
  if (reply?.message && !succeeded(reply)) throw reply
  return reply as Reply<T>
}

/**
 * Requests to the services. A promise resolves with the whole envelope, and rejects with a refusal:
 * whoever waits for it tells the visitor. A failure code without a message resolves too, so whoever
 * changes something tests `succeeded`.
 */
export const $http = {
  post: <T = unknown>(address: string, body?: unknown, options?: RequestOptions) =>
    request<T>('POST', address, body, options),
  get: <T = unknown>(address: string, options?: RequestOptions) =>
    request<T>('GET', address, undefined, options),
}
