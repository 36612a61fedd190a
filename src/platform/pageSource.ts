import { type Component, defineAsyncComponent } from 'vue'
import { Page, type PageDefinition } from './page'
import { parseQuery } from './query'
import type { PageUrl, Route } from './routes'
import { Told } from './told'

export interface Pages {
  table: readonly PageDefinition[]
  /** Loads the component of a route, for a visitor who waits for it or ahead of the tap. */
  component(path: string, isAhead?: boolean): Promise<Component>
  /** Told when the code of a page could not be fetched. */
  unreachable?(definition: PageDefinition): void
}

let source: Pages = { table: [], component: () => Promise.reject() }

export const usePages = (pages: Pages) => {
  source = pages
}

/** The page that the app begins with. */
export const homePath = () => source.table[0].path as Route

/** An address as its route and its query. */
export const split = (url: string): [path: string, query: string] => {
  const [path, ...query] = url.split('?')
  return [path.startsWith('/') ? path : `/${path}`, query.join('?')]
}

export const findPage = (url: string) => {
  const [path] = split(url)
  return source.table.find((definition) => definition.path === path)
}

/** A page that is known opens at once. */
const fetched = new Map<PageDefinition, Component>()

export const isFetched = (route: Route) => fetched.has(findPage(route) as PageDefinition)

/** Gets the code of a page that is likely to be opened. A failure is left for that opening to tell. */
export async function preparePage(route: Route) {
  if (isFetched(route)) return
  try {
    fetched.set(findPage(route) as PageDefinition, await source.component(route, true))
  } catch {}
}

/** What an address opens; throws where that is no page, or not one of the wanted kind. */
export function locate(url: string, tab?: boolean) {
  const definition = findPage(url)
  if (!definition) throw new Error(`no such page: ${url}`)
  if (tab !== undefined && Boolean(definition.tab) !== tab)
    throw new Error(`${definition.path} is ${tab ? 'not ' : ''}a tab page`)
  const component = fetched.get(definition) ?? source.component(definition.path)
  const [, query] = split(url)
  return { definition, component, query, url: definition.path + (query && `?${query}`) }
}

export async function load(target: ReturnType<typeof locate>, signal?: AbortSignal) {
  const { definition, query, url } = target
  let { component } = target
  if (component instanceof Promise) {
    component = await component.catch((failure) => miss(definition, failure, signal))
    fetched.set(definition, component)
  }
  return new Page(definition, parseQuery(query), component, url)
}

/** Another page at the address of an open one; what it shows may still be on its way. */
export function pageAt(url: PageUrl) {
  const definition = findPage(url) as PageDefinition
  const component =
    fetched.get(definition) ?? defineAsyncComponent(() => source.component(definition.path))
  return new Page(definition, parseQuery(split(url)[1]), component, url)
}

/** Tells the visitor, who may try again. */
function miss(definition: PageDefinition, failure: unknown, signal?: AbortSignal): never {
  if (!signal?.aborted && !(failure instanceof Told)) source.unreachable?.(definition)
  throw new Told(`${definition.path} did not come`)
}
