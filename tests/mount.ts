import { createPinia, setActivePinia } from 'pinia'
import { type Component, createApp, h, shallowReactive } from 'vue'
import { pageTable } from '../src/pageTable'
import { pageKey } from '../src/platform/lifecycle'
import { Page, type PageQuery } from '../src/platform/pageStack'

/** Draws one component on a page of its own; changes of `props` reach it. */
export function mount<P extends object>(
  component: Component,
  initial: P,
  path = '/',
  query: PageQuery = {},
) {
  const pinia = createPinia()
  setActivePinia(pinia)
  const definition = pageTable.find((entry) => entry.path === path) ?? { path }
  const page = new Page(definition, query)
  const props = shallowReactive(initial)
  const element = document.createElement('div')
  const app = createApp(() => h(component, props))
  app.use(pinia).provide(pageKey, page).mount(element)
  const button = (name: string) =>
    [...element.querySelectorAll('button')].find(
      (entry) =>
        (entry.ariaLabel ?? entry.getAttribute('aria-label') ?? entry.textContent)?.trim() === name,
    )
  return { page, props, element, button, unmount: () => app.unmount() }
}

/** Runs a composable inside a page. */
export function setUp<T>(use: () => T, query?: PageQuery, path?: string) {
  let result!: T
  const setup = () => {
    result = use()
    return () => null
  }
  const { page, unmount } = mount({ setup }, {}, path, query)
  return { result, page, unmount }
}

/** Lets replies and what waits for them run. */
export const settled = () => new Promise<void>((done) => setTimeout(done))

/** A service whose replies are given by hand, in any order. */
export function byHand<T>() {
  const asked: { answer(reply: T): Promise<void>; fail(failure?: object): Promise<void> }[] = []
  const call = () =>
    new Promise<T>((resolve, reject) => {
      asked.push({
        answer(reply) {
          resolve(reply)
          return settled()
        },
        fail(failure = { statusCode: 502 }) {
          reject(failure)
          return settled()
        },
      })
    })
  return { call, asked }
}
