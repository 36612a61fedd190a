// How tests ask the sample without the app.
import { stringifyQuery, withoutNulls } from '../src/platform/query'
import type { Endpoint, Reply } from '../src/utils/endpoint'
import { folderOf, PREFIX } from './gateway'
import { read } from './wire'

export function requestFor<Body>(endpoint: Endpoint<Body, unknown>, body: Body, token?: string) {
  const { service, method } = endpoint
  const fields: Record<string, unknown> = { ...(body as object) }
  const path = endpoint.path.replace(/:(\w+)/g, (_, name) => String(fields[name]))
  const url = PREFIX + folderOf(service) + path
  const headers: Record<string, string> = token ? { authorization: token } : {}
  if (endpoint.inQuery) return { url: `${url}?${stringifyQuery(fields)}`, method, headers }
  headers['content-type'] = 'application/json'
  return { url, method, headers, body: JSON.stringify(body ?? {}) }
}

/** A whole reply, as the sample means it. */
export const readReply = <Data>(text: string): Reply<Data> => withoutNulls(read(text))

/** The declared reply; a refusal is thrown with its message and code. */
export function settle<Data>(endpoint: Endpoint<never, Data>, text: string) {
  const reply = readReply<Data>(text)
  if (endpoint.reply !== 'bare' && reply.errorCode !== '00000')
    throw Object.assign(new Error(reply.message), { errorCode: reply.errorCode })
  return (endpoint.reply === 'data' ? (reply.data ?? null) : reply) as Data
}
