import { readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { folderOf, PREFIX } from '../../backend/gateway'
import type { Endpoint } from '../../src/utils/endpoint'

/** What befalls one request, or with "reordered" all of them. */
export type Fault =
  /** The service says no, and has done nothing. */
  | 'refused'
  /** It never arrives. */
  | 'unreachable'
  /** The service has acted, and its reply is lost. */
  | 'lost'
  /** The same, and nothing else gets through until the visitor has been told. */
  | 'cut off'
  /** The service acts at once; its replies wait, and come the newest first. */
  | 'reordered'

/** All calls that are declared. */
export async function declaredCalls() {
  const subjects = new URL('../../src/subjects/', import.meta.url)
  const files = readdirSync(subjects, { recursive: true, encoding: 'utf8' })
  const modules = files
    .filter((file) => file.endsWith('api.ts'))
    .map((file) => import(new URL(file, subjects).href))
  const callsIn = (value: unknown): Endpoint<never, unknown>[] => {
    if (!value || typeof value !== 'object') return []
    return 'service' in value
      ? [value as Endpoint<never, unknown>]
      : Object.values(value).flatMap(callsIn)
  }
  return callsIn(await Promise.all(modules))
}

export async function changingOf(requests: string[]) {
  const calls = (await declaredCalls()).filter(({ reads }) => !reads)
  const paths = calls.map(({ service, path }) => folderOf(service) + path.split('?')[0])
  return requests.filter((name) => paths.includes(name.split(' ')[0]))
}

declare global {
  /** What the test tells the page. */
  function faultOf(url: string): Promise<Fault | undefined>
  function turnToReply(): Promise<void>
  /** The calls that are on their way, and not held back. */
  var calls: number
}

/** Runs in the page. A route of Playwright's would do the same, but switch the cache off. */
function sitOnTheLine() {
  const send = fetch
  const noNetwork = () => Promise.reject(new TypeError('Failed to fetch'))
  /** So that the app has nothing left to wait for once a call has ended. */
  async function readAhead(reply: Response) {
    const text = await reply.clone().text()
    return Object.assign(reply, { json: async () => JSON.parse(text) })
  }
  async function carry(url: string, request?: RequestInit) {
    const fault = await faultOf(url)
    if (fault === 'refused')
      return readAhead(Response.json({ errorCode: '00001', message: '系统繁忙' }))
    if (fault === 'unreachable') return noNetwork()
    const reply = await readAhead(await send(url, request))
    if (fault !== 'reordered') return fault ? noNetwork() : reply
    calls--
    await turnToReply()
    calls++
    return reply
  }
  if (window !== top) return
  window.calls = 0
  window.fetch = (url, request) => {
    calls++
    return carry(String(url), request).finally(() => calls--)
  }
}

/** The way between a phone and the services. A request is named by its path and its turn: "a/b 2". */
export class Network {
  requests: string[] = []
  isDown = false
  private fault?: Fault
  private victim?: string
  private heldBack: (() => void)[] = []
  private readonly code = new Set<object>()

  async connect(page: Page) {
    page.on('request', (sent) => sent.url().includes('/assets/') && this.code.add(sent))
    page.on('requestfinished', (sent) => this.code.delete(sent))
    page.on('requestfailed', (sent) => this.code.delete(sent))
    await page.exposeFunction('faultOf', (url: string) => this.faultOf(url))
    await page.exposeFunction(
      'turnToReply',
      () => new Promise<void>((go) => this.heldBack.push(go)),
    )
    await page.addInitScript(sitOnTheLine)
  }

  begin(fault?: Fault, victim?: string) {
    Object.assign(this, { fault, victim, requests: [], heldBack: [] })
    this.code.clear()
  }

  get loadsCode() {
    return this.code.size > 0
  }

  /** Lets the newest of the replies that are held back through; false where there is none. */
  deliver() {
    const letThrough = this.heldBack.pop()
    letThrough?.()
    return Boolean(letThrough)
  }

  private faultOf(url: string): Fault | undefined {
    const [, path] = url.split('?')[0].split(PREFIX)
    if (!path) return undefined
    const turn = this.requests.filter((name) => name.startsWith(`${path} `)).length + 1
    const name = `${path} ${turn}`
    this.requests.push(name)
    if (this.isDown) return 'unreachable'
    if (name !== (this.victim ?? name)) return undefined
    this.isDown = this.fault === 'cut off'
    return this.fault
  }
}
