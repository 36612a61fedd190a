/** The routes of the app, as keys; its page table declares them. @public */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Routes {}

export type Route = keyof Routes

declare const built: unique symbol

/** What opens a page: a route, or an address made by `pageUrl` or `outsideUrl`. */
export type PageUrl = Route | (string & { [built]: true })
