import { randomUUID } from 'node:crypto'
import type { APIRequestContext, BrowserContext, Page } from '@playwright/test'
import { requestFor, settle } from '../backend/client'
import { PREFIX } from '../backend/gateway'
import { write } from '../backend/wire'
import { appLogin } from '../src/subjects/login/api'
import type { UserInfo } from '../src/subjects/member/api'
import { accountLogin } from '../src/subjects/staff/api'
import type { Endpoint } from '../src/utils/endpoint'

/** The journey's own copy of the sample backend's state. */
export class Sample {
  readonly name = randomUUID()
  /** The phones that use it, the journey's own first. */
  readonly phones: BrowserContext[] = []

  constructor(
    private readonly request: APIRequestContext,
    readonly baseURL: string,
  ) {}

  async connect(phone: BrowserContext) {
    await phone.addCookies([{ name: 'sample', value: this.name, url: this.baseURL }])
    this.phones.push(phone)
  }

  /** Asks a service behind the app's back, as the user of a number or without a login. */
  async ask<Body, Data>(
    endpoint: Endpoint<Body, Data>,
    body: NoInfer<Body>,
    number?: string,
  ): Promise<Data> {
    const token = number && (await this.user(number)).token
    const { url, body: data, ...request } = requestFor(endpoint, body, token)
    const headers = { ...request.headers, cookie: `sample=${this.name}` }
    const response = await this.request.fetch(url, { ...request, headers, data })
    return settle(endpoint, await response.text())
  }

  /** Goes through one of the sample's doors for journeys. */
  async door<Data>(path: string, data: object = {}): Promise<Data> {
    const headers = { cookie: `sample=${this.name}` }
    const response = await this.request.post(`${PREFIX}sample${path}`, { headers, data })
    const reply = await response.json()
    if (reply.errorCode !== '00000') throw new Error(reply.message)
    return reply.data
  }

  /** The operator rejects what is handed in next. */
  rejectNext = () => this.door('/rejectNext')

  /** Logs a user in on a phone, by default the journey's own, before the app is opened there. */
  async logIn(number = '13900000001', page?: Page, changes: Partial<UserInfo> = {}) {
    const user = { ...(await this.user(number)), ...changes }
    const { token, merchantToken: shopToken } = user
    const userInfo = JSON.parse(write(user, appLogin.service))
    await this.store('loggedInByJourney', { userInfo, token, shopToken }, page)
    return user
  }

  /** The same for a member of staff. */
  async logInStaff(account = 'gate', page?: Page) {
    const form = { account, password: '123456', phone: '', smsCode: '' }
    const { token, userInfo } = await this.ask(accountLogin, form)
    await this.store('staffByJourney', { checkUserInfo: userInfo, checkToken: token }, page)
  }

  /** Fills a phone's storage once: the mark keeps a logout from being undone. */
  private store(mark: string, values: object, page?: Page) {
    return (page?.context() ?? this.phones[0]).addInitScript(
      ({ mark, values }) => {
        if (window !== top || !location.host || localStorage.getItem(mark)) return
        for (const [key, value] of Object.entries({ ...values, [mark]: true }))
          localStorage.setItem(key, JSON.stringify(value))
      },
      { mark, values },
    )
  }

  private user = (phone: string) => this.ask(appLogin, { phone, phoneCode: '123456' })
}
