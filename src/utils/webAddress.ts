import { pageUrl, parseQuery, stringifyQuery } from '@/platform/query'
import { linkedPage } from '@/platform/share'
import { processEnv } from '@/process.env'
import type { UserInfo } from '@/subjects/member/api'

function parse(address: string, base?: string) {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}

/** An address as the browser reads it; undefined where its kind is not one of `kinds`. */
export function webAddress(text = '', kinds = ['http:', 'https:']) {
  const address = parse(text.replace(/^\/\//, 'https://'))
  return address && kinds.includes(address.protocol) ? address : undefined
}

/** The page of the app that a web address names, if it does. */
export function ownPage(text?: string) {
  const address = webAddress(text)
  return address && linkedPage(address)
}

/** What shows a web address: a page of the app's own, or else the web view. */
export const webPage = (url?: string, more?: { name?: string; imgUrl?: string }) =>
  ownPage(url) ?? pageUrl('/pages/indexPKG/webView/main', { url, ...more })

/** The host of an origin or of a host name from the settings. */
const hostOf = (setting: string) =>
  parse(setting.includes('://') ? setting : `https://${setting.trim()}`)?.host

/** Whether a page may learn who the visitor is: our own hosts and those of the settings. */
export function isTrusted({ host }: URL) {
  const { HOST, VISIT_HOST, CENTER_HOST } = processEnv
  const partners = import.meta.env.VITE_TRUSTED_HOSTS?.split(',') ?? []
  return [HOST, VISIT_HOST, CENTER_HOST, ...partners].some((setting) => hostOf(setting) === host)
}

/** A picture that a link names, as long as it lies with us: anybody can make it say anything. */
export function trustedPicture(text: string) {
  const address = text ? parse(text, processEnv.HOST) : undefined
  return address && isTrusted(address) ? address.href : undefined
}

/** Adds the visitor to the query of an address, in place of values it carries already. */
export function withVisitor(address: string, user: UserInfo) {
  // A page that routes behind its # reads the query there, so the first one counts.
  const [, path, query = '', anchor = ''] =
    address.match(/^([^?]*)(?:\?([^?#]*)[^#]*(#.*)?)?$/s) ?? []
  const visitor = {
    ...parseQuery(query.replaceAll('+', '%20')),
    appId: processEnv.APPID,
    appName: processEnv.MINIAPP_NAME,
    userId: user.id,
    userName: user.nick,
    userPhone: user.phone,
  }
  return `${path}?${stringifyQuery(visitor)}${anchor}`
}
