import { createHmac } from 'node:crypto'
import type { Context } from 'hono'
import type { Endpoint, Paged, PageRequest } from '../src/utils/endpoint'
import { folderOf } from './gateway'
import { type User, userOf } from './state/users'
import { read, write } from './wire'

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
  /** The member of staff that the token names; such a token is no visitor's. */
  staffPhone?: string
  /** Headers, query and raw body, for the few calls that need them. */
  context: Context
}

const signature = (phone: string, kind: string) =>
  createHmac('sha256', 'sample').update(`${kind}:${phone}`).digest('hex').slice(0, 24)

/** Tokens outlive a restart of the sample: they name their user and are signed. */
export const issueToken = (phone: string, kind: 'app' | 'shop' | 'check', round = 0) =>
  `${kind}.${phone}.${round}.${signature(`${phone}.${round}`, kind)}`

function readToken(token: string): Pick<Call, 'user' | 'staffPhone'> | undefined {
  const [kind, phone, round, sign] = token.split('.')
  if (!phone || sign !== signature(`${phone}.${round}`, kind)) return undefined
  if (kind === 'check') return { staffPhone: phone }
  const user = userOf(phone)
  return user.loginRound === Number(round) ? { user } : undefined
}

function readCall(context: Context): Call {
  const token = context.req.header('authorization')
  const caller = token ? readToken(token) : {}
  if (!caller) throw new Refusal('00002', '登录已失效，请重新登录')
  const { user } = caller
  return {
    ...caller,
    context,
    login() {
      if (!user) throw new Refusal('00010', '请先登录')
      return user
    },
  }
}

/** What answers one path behind the gateway. */
export interface Answer {
  method: string
  path: string
  respond(context: Context): Response | Promise<Response>
}

type Handler<Body, Data> = (body: Body, call: Call) => Data | Promise<Data>

async function readBody({ req }: Context) {
  const type = req.header('content-type') ?? ''
  if (type.startsWith('multipart/')) return req.formData()
  const body = type.includes('json') ? read(await req.text()) : req.query()
  return Array.isArray(body) ? body : { ...req.query(), ...body, ...req.param() }
}

const SUCCESS = { errorCode: '00000', message: '' }

const replies = {
  data: (data: unknown) => ({ ...SUCCESS, data: data ?? null }),
  fields: (fields: unknown) => ({ ...SUCCESS, data: null, ...(fields as object) }),
  bare: (reply: unknown) => reply ?? null,
}

const responder =
  <Body>(
    handler: Handler<Body, unknown>,
    wrap: (data: unknown) => unknown = replies.data,
    text: (reply: unknown) => string = JSON.stringify,
  ) =>
  async (context: Context) => {
    try {
      const reply = wrap(await handler(await readBody(context), readCall(context)))
      return context.body(text(reply), { headers: { 'content-type': 'application/json' } })
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return context.json({ errorCode: error.errorCode, message: error.message, data: null })
    }
  }

/** Answers a declared call: with its reply, with nothing, or by throwing a `Refusal`. */
export const answer = <Body, Data>(
  { service, path, method, reply }: Endpoint<Body, Data>,
  handler: Handler<NoInfer<Body>, NoInfer<Data> | null | undefined>,
): Answer => ({
  method,
  path: folderOf(service) + path.split('?')[0],
  respond: responder(handler, replies[reply], (data) => write(data, service)),
})

/** Serves what is no call of a service: a web page under "h5/", a file under "img/". */
export const serve = (path: string, respond: Answer['respond'], method = 'GET'): Answer => ({
  method,
  path,
  respond,
})

/** A way in for journeys: what a test needs to know, or an operator would do. */
export const door = <Body>(path: string, handler: Handler<Body, unknown>): Answer => ({
  method: 'ALL',
  path: `sample${path}`,
  respond: responder(handler),
})

/** One page of a list. Whatever size is asked for, it has no more rows than its service gives. */
export function paged<T>(
  rows: T[],
  { pageNo = 1, pageSize = 10 }: Partial<PageRequest>,
  most = 10,
): Paged<T> {
  const size = Math.min(Number(pageSize), most)
  const start = (Number(pageNo) - 1) * size
  return { records: rows.slice(start, start + size), total: rows.length }
}
