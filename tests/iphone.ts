import { writeFile } from 'node:fs/promises'
import { test as base, expect } from '@playwright/test'
import { Sample } from './sample'

/** Debian's WebKitGTK without its bars, under an iPhone's name and with its rules; Safari as it is. */
const browsers = [
  {
    'webkitgtk:browserOptions': {
      args: [
        '--automation',
        '--full-screen',
        '--autoplay-policy=allow-without-sound',
        '--user-agent=Mozilla/5.0 (iPhone; CPU iPhone OS 18_6 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/26.0 Mobile/15E148 Safari/604.1',
      ],
    },
  },
  { browserName: 'Safari' },
]

/** Runs in a page: what goes by a name, once it is there, enabled, and stands still. */
async function find(name: string) {
  const nameOf = (one: HTMLElement) =>
    one.ariaLabel || one.title || (one as HTMLInputElement).placeholder || one.textContent
  const isReady = (one: HTMLElement) =>
    one.checkVisibility() && !one.closest('[inert]') && !one.matches(':disabled')
  const [found] = [...document.querySelectorAll<HTMLElement>('a, button, iframe, input, [role]')]
    .filter((one) => nameOf(one).includes(name) && isReady(one))
    .sort((one, other) => nameOf(one).length - nameOf(other).length)
  if (!found) throw new Error(`not on the screen: ${name}`)
  const places = []
  for (let frame = 0; frame < 3; frame++) {
    await new Promise(requestAnimationFrame)
    places.push(JSON.stringify(found.getBoundingClientRect()))
  }
  if (new Set(places).size > 1) throw new Error(`still moves: ${name}`)
  return found
}

// biome-ignore lint/performance/useDomNodeTextContent: nobody sees the text of hidden pages
const shows = (text: string) => document.body.innerText.includes(text)

/** Tries again what the page may not be ready for. */
const insist = (work: () => Promise<unknown>) =>
  expect(work).toPass({ intervals: [20], timeout: 30_000 })

/** A phone with the app, over WebDriver. */
class IPhone {
  private path = '/session'

  constructor(
    private readonly driver: string,
    private readonly app: string,
  ) {}

  private async ask(path: string, body?: object, method = body ? 'POST' : 'GET') {
    const response = await fetch(this.driver + this.path + path, {
      method,
      body: body && JSON.stringify(body),
      signal: AbortSignal.timeout(20_000),
    })
    const { value } = await response.json()
    if (value?.error) throw new Error(`${value.error}: ${value.message}`)
    return value
  }

  async turnOn() {
    // What changes only a frame's page would be waited for in vain.
    const alwaysMatch = { pageLoadStrategy: 'none' }
    const capabilities = { alwaysMatch, firstMatch: browsers }
    // WebKit's driver waits for ever where another program takes the port that it has chosen.
    await insist(async () => {
      const { sessionId } = await this.ask('', { capabilities })
      this.path += `/${sessionId}`
    })
    await this.ask('/window/rect', { width: 375, height: 812 })
  }

  turnOff = () => this.ask('', undefined, 'DELETE')
  picture = (): Promise<string> => this.ask('/screenshot')

  /** Runs a function in the page. */
  async run<Args extends unknown[], Result>(
    work: (...args: Args) => Result,
    ...args: Args
  ): Promise<Awaited<Result>> {
    const script = `const [answer, ...args] = [...arguments].reverse()
      Promise.resolve().then(() => (${work})(...args.reverse()))
        .then((value) => answer([value]), (error) => answer([null, String(error)]))`
    const [value, error] = await this.ask('/execute/async', { script, args })
    if (error) throw new Error(error)
    return value
  }

  /** Does something with what goes by a name. */
  private reach = (name: string, action: (element: object) => Promise<unknown>) =>
    insist(async () => action(await this.run(find, name)))

  private act = (name: string, command: string, body = {}) =>
    this.reach(name, (element) => this.ask(`/element/${Object.values(element)}/${command}`, body))

  tap = (name: string) => this.act(name, 'click')
  type = (field: string, text: string) => this.act(field, 'value', { text })

  /** Waits until a function answers true in the page. */
  until = <Args extends unknown[]>(isSo: (...args: Args) => boolean, ...args: Args) =>
    insist(async () => expect(await this.run(isSo, ...args), `${args}`).toBe(true))

  /** Waits until a text stands on the screen. */
  see = (text: string) => this.until(shows, text)

  /** The phone's own back. */
  back = () => this.ask('/back', {})

  /** Does something in the web page of a name, which the app shows in a frame. */
  async inWebPage(name: string, work: () => Promise<void>) {
    await this.reach(name, (id) => this.ask('/frame', { id }))
    await work()
    await this.ask('/frame', { id: null })
  }

  /** Opens a page of the app from its link. */
  open = (route = '') => this.ask('/url', { url: `${this.app}#${route}` })

  async reload() {
    const former = await this.run(() => performance.timeOrigin)
    await this.ask('/refresh', {})
    await this.until((former) => performance.timeOrigin > former, former)
  }
}

export interface Driver {
  /** The address of the WebDriver. */
  driver: string
}

export const test = base.extend<Driver & { phone: IPhone }>({
  driver: ['', { option: true }],
  phone: async ({ driver, request, baseURL }, use, info) => {
    const sample = new Sample(request, baseURL ?? '')
    const phone = new IPhone(driver, `${baseURL}/?sample=${sample.name}`)
    await phone.turnOn()
    try {
      await use(phone)
      if (info.status !== info.expectedStatus)
        await writeFile(info.outputPath('screen.png'), await phone.picture(), 'base64')
      expect(await phone.run(() => sessionStorage.faults ?? '')).toBe('')
    } finally {
      await phone.turnOff()
      await sample.door('/forget')
    }
  },
})
