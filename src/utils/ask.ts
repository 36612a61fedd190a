import { emitEvent } from '@/platform/events'
import type { Point } from '@/platform/map/types'
import { $getPage, type Page } from '@/platform/pageStack'
import { stringifyQuery } from '@/platform/query'
import type { UploadOptions } from '@/platform/transfer'
import { processEnv } from '@/process.env'
import { type Endpoint, reading, services } from './endpoint'
import { $http, absolute, serviceAt, succeeded } from './http'
import { forgetVisitor, isUnlocated } from './located'
import { webAddress } from './webAddress'

declare module '@/platform/events' {
  interface GlobalEvents {
    /** Something has changed, as far as anybody knows, by a tap on this page. */
    changed: [by?: Page]
  }
}

interface AskOptions extends UploadOptions {
  /**
   * Where the visitor is, for a request that names another centre. It is not sent: where it is
   * unknown, the distances in the reply are dropped.
   */
  visitor?: Partial<Point>
  header?: Record<string, string>
}

/** A call that takes no body is asked without one. */
type Arguments<Body> = undefined extends Body
  ? [body?: Body, options?: AskOptions]
  : [body: Body, options?: AskOptions]

/** Fills the named steps of a path; answers it with what is left of the body. */
function fill(pattern: string, body: unknown): [path: string, rest: unknown] {
  if (!pattern.includes('/:')) return [pattern, body]
  const rest: Record<string, unknown> = { ...(body as object) }
  const path = pattern.replace(/\/:(\w+)/g, (_, name) => {
    const step = String(rest[name] ?? '')
    // No escape keeps these from leading to another path: a gateway may undo it.
    if (/^\.{0,2}$|[/\\]/.test(step)) throw new Error(`no ${name} for ${pattern}`)
    delete rest[name]
    return `/${encodeURIComponent(step)}`
  })
  return [path, rest]
}

/** The whole address of a call, for a link that names it; `steps` fill its path. */
export const addressOf = ({ service, path }: Endpoint<never, unknown>, steps?: object) =>
  processEnv[service] + fill(path, steps)[0]

/**
 * Asks a service. Gives the reply as it is declared, or null where the service has none; rejects
 * unless the code is "00000". It says nothing to the visitor: whoever waits for the reply does.
 */
export async function ask<Body, Data>(
  endpoint: Endpoint<Body, Data>,
  ...[body, { visitor, ...more } = {}]: Arguments<NoInfer<Body>>
): Promise<Data | null> {
  const [path, rest] = fill(endpoint.path, body)
  const query = endpoint.inQuery && stringifyQuery({ ...(rest as object) })
  const address = processEnv[endpoint.service] + (query ? `${path}?${query}` : path)
  const { reads, changes } = endpoint
  // What is only noted is sent also where the page is gone by then.
  const options = { ...more, reads, keepalive: !reads && !changes }
  const page = $getPage()
  const request =
    endpoint.method === 'GET'
      ? $http.get<Data>(address, options)
      : $http.post<Data>(address, endpoint.inQuery ? {} : rest, options)
  const reply = await request.finally(() => endpoint.changes && emitEvent('changed', page))
  if (isUnlocated(visitor ?? body)) forgetVisitor(reply)
  if (endpoint.reply === 'bare') return reply as Data
  if (!succeeded(reply)) throw reply
  return endpoint.reply === 'fields' ? (reply as Data) : (reply.data ?? null)
}

/** Sends what nobody waits for, such as a count of visits. */
export const sendOff = <Body>(
  endpoint: Endpoint<Body, unknown>,
  ...rest: Arguments<NoInfer<Body>>
) => void ask(endpoint, ...rest).catch(() => {})

/** By their paths: notices and banners are fetched by GET. */
const linkedCalls = {
  GET: /^\/(notice|carousel\/detail)\/[\w-]+$/,
  POST: /\/(query\w*|details?)$/i,
}

/**
 * The call that a link names. A link can name any address, and the request carries the visitor's
 * login: so it has to be one of our services, and a call that reads.
 */
export function readingAt<Body, Data>(
  address: string | undefined,
  method: 'GET' | 'POST' = 'POST',
): Endpoint<Body, Data> | undefined {
  const target = address ? webAddress(absolute(address)) : undefined
  const service = target && serviceAt(target.href)
  if (!service || !services[service].linked) return undefined
  const { pathname, search } = target
  // A gateway may read "..%2f" or "..;/" as a step up, and find another service there.
  if (!/^[\w./-]*$/.test(pathname)) return undefined
  const path = pathname.slice(new URL(processEnv[service]).pathname.length)
  if (!linkedCalls[method].test(path)) return undefined
  return reading(service, (path + search).replace(/:/g, '%3A'), { method })
}
