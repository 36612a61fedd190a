import type { Locator, Page } from '@playwright/test'
import { drop, screen } from '../journey'
import type { Network } from './network'

/** What is pressed in a dialog: the first that it has. A warning is waved away, to try again. */
const ANSWERS = [
  '允许使用',
  '确认跳转',
  '我已支付',
  '立即支付',
  '查看预约',
  '我知道了',
  '去查看',
  '再次提交',
  '取消',
]
export const PATIENCE = 30_000
const ANOTHER_TRY = /重新加载|点[此击]重试/

declare global {
  /** The texts of toasts, which may be gone before anybody looks. */
  var toasts: string[]
}

function keepToasts() {
  window.toasts = []
  let last: string | undefined
  new MutationObserver(() => {
    const text = document.querySelector('.van-toast:not([style*=none])')?.textContent
    if (text && text !== last) toasts.push(text)
    last = text
  }).observe(document, { subtree: true, childList: true, characterData: true, attributes: true })
}

/** Runs in the page: what it shows once no call has been under way for three frames. */
async function glance() {
  for (let frames = 0; frames < 3; frames = calls ? 0 : frames + 1)
    await new Promise(requestAnimationFrame)
  const shown = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].findLast((one) =>
      one.checkVisibility({ visibilityProperty: true }),
    )
  // biome-ignore lint/performance/useDomNodeTextContent: only what is shown, line by line
  const textOf = (part?: HTMLElement) => part?.innerText ?? ''
  const page = shown('.page')
  const dialog = shown('[role=dialog]:not(.van-toast)')
  const moves = shown('[class*="-enter-active"], [class*="-leave-active"], .progress-line')
  return {
    isBusy: Boolean(!page || moves || (!dialog && shown('[aria-busy=true]:not(.ending *)'))),
    route: /#\/pages\/([^?]*)/.exec(location.hash)?.[1] ?? '',
    text: textOf(page),
    question: textOf(dialog),
    toasts: toasts.splice(0),
  }
}

type Sight = Awaited<ReturnType<typeof glance>>

/** Somebody who does only what the screen offers, and remembers all that it has said. */
export class Visitor {
  readonly read = new Set<string>()
  private toasts = 0

  constructor(
    readonly page: Page,
    private readonly network: Network,
    /** They change their mind, and order, faster than the replies come. */
    readonly wavers: boolean,
    /** What stands beside the button when they first order, "¥58.00"; who wavers knows it. */
    public amount = '',
    /** The phone drops the app while they look into another one. */
    private readonly drops = false,
  ) {}

  static prepare = (page: Page) => page.addInitScript(keepToasts)

  get screen() {
    return screen(this.page)
  }

  get dialog() {
    return this.page.locator('[role=dialog]:not(.van-toast):visible').last()
  }

  button = (name: string | RegExp, within = this.screen) => within.getByRole('button', { name })

  /** Taps, and waits for nothing. */
  tap = (name: string | RegExp, within?: Locator) => this.button(name, within).click()

  /** Makes a choice; one who wavers makes others first. */
  async choose<T>(pick: (choice: T) => Promise<unknown>, meant: T, ...others: T[]) {
    for (const choice of this.wavers ? [...others, meant] : [meant]) await pick(choice)
  }

  /** Looks into another app between a choice and what rests on it. */
  async lookAway() {
    if (!this.drops) return
    await drop(this.page)
    await this.wait()
  }

  /** Taps the stepper up or down to a number. */
  count = async (wanted: number) => {
    const shown = Number(await this.screen.getByRole('spinbutton').inputValue())
    for (let taps = Math.abs(wanted - shown); taps > 0; taps--)
      await this.tap(wanted > shown ? /^增加/ : /^减少/)
  }

  /** Does what leads on. The app has to answer: by another page, a dialog or a toast. */
  async goOn(act: () => Promise<unknown>) {
    const { route } = await this.look()
    const { toasts } = this
    await act()
    await this.until(
      'the tap is answered',
      (sight) => sight.question || sight.route !== route || this.toasts > toasts,
    )
  }

  /** Submits a checkout. */
  async order() {
    if (!this.wavers) await this.wait()
    this.amount ||=
      /¥[\d.]+/.exec(await this.screen.locator('footer').last().innerText())?.[0] ?? ''
    await this.goOn(() => this.tap('提交订单'))
  }

  /** Waits for the screen to come to rest, and takes each offer of another try. */
  async wait() {
    for (;;) {
      const sight = await this.until('the waiting ends', ({ isBusy }) => !isBusy)
      if (this.network.isDown || sight.question || !ANOTHER_TRY.test(sight.text)) return sight
      // Not scrolled to: the end of a list would then try again by itself.
      await this.button(ANOTHER_TRY).evaluateAll(([first]: HTMLElement[]) => first?.click())
    }
  }

  async answer(question: string) {
    const name = ANSWERS.find((answer) => question.split('\n').includes(answer))
    await this.dialog.getByRole('button', { name, exact: true }).click()
    await this.until('the dialog closes', (sight) => sight.question !== question)
  }

  private async look() {
    const sight = await this.page.evaluate(glance)
    for (const line of [sight.text, sight.question, ...sight.toasts].join('\n').split('\n'))
      this.read.add(line.trim())
    this.toasts += sight.toasts.length
    return sight
  }

  /** Looks until all code and all replies have come, and something holds. */
  private async until(what: string, holds: (sight: Sight) => unknown) {
    const deadline = Date.now() + PATIENCE
    for (;;) {
      const hadCode = !this.network.loadsCode
      const sight = await this.look()
      if (hadCode && !this.network.loadsCode && !this.network.deliver() && holds(sight))
        return sight
      if (Date.now() > deadline) throw new Error(`never seen on ${sight.route}: ${what}`)
    }
  }
}
