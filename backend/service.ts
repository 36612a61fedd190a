import { createHmac } from 'node:crypto'
import { type Context, Hono } from 'hono'
import type { Paged, PageRequest, Reply } from '../src/types/common'
import { type User, userOf } from './state/users'

/** A refusal, answered as a failed envelope. */
export class Refusal extends Error {
  constructor(
    readonly errorCode: string,
    message: string,
  ) {
    super(message)
  }
}

export interface Call {
  /** The user that the token names; undefined for a visitor without a login. */
  user?: User
  /** The same, or a refusal that asks for a login. */
  login(): User
  /** Headers, query and raw body, for the few calls that need them. */
  context: Context
}

// biome-ignore lint/suspicious/noExplicitAny: each handler names the record it reads
type Handler = (body: any, call: Call) => unknown

const signature = (phone: string, kind: string) =>
  createHmac('sha256', 'sample').update(`${kind}:${phone}`).digest('hex').slice(0, 24)

/** Tokens outlive a restart of the sample: they name their user and are signed. */
export const issueToken = (phone: string, kind: 'app' | 'shop' | 'check', round = 0) =>
  `${kind}.${phone}.${round}.${signature(`${phone}.${round}`, kind)}`

function readToken(token: string) {
  const [kind, phone, round, sign] = token.split('.')
  if (!phone || sign !== signature(`${phone}.${round}`, kind)) return undefined
  const user = userOf(phone)
  return user.loginRound === Number(round) ? user : undefined
}

export function readCall(context: Context): Call {
  const token = context.req.header('authorization')
  const user = token ? readToken(token) : undefined
  if (token && !user) throw new Refusal('00002', '登录已失效，请重新登录')
  return {
    user,
    context,
    login() {
      if (!user) throw new Refusal('00010', '请先登录')
      return user
    },
  }
}

const success = (data: unknown): Reply => ({ errorCode: '00000', message: '', data: data ?? null })

/** The calls of one service and subject: a path and what answers its data. */
export function service(handlers: Record<string, Handler>) {
  const app = new Hono()
  for (const [path, handler] of Object.entries(handlers)) {
    app.all(path, async (context) => {
      try {
        const call = readCall(context)
        const isJson = context.req.header('content-type')?.includes('json')
        const body = isJson ? await context.req.json() : context.req.query()
        return context.json(success(await handler(body, call)))
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        return context.json({ errorCode: error.errorCode, message: error.message, data: null })
      }
    })
  }
  return app
}

/** One page of a list. */
export function paged<T>(rows: T[], { pageNo = 1, pageSize = 10 }: Partial<PageRequest>): Paged<T> {
  const start = (Number(pageNo) - 1) * Number(pageSize)
  return { records: rows.slice(start, start + Number(pageSize)), total: rows.length }
}
