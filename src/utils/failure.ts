import { type Page, report } from '@/platform/page'
import { Told } from '@/platform/told'
import { say, type Toast } from './say'

/** What a request rejects with where no usable reply came. A refusal is the service's whole reply. */
export interface TransportFailure {
  statusCode?: number
  data?: unknown
  error?: unknown
}

/** A request may fail and a question be declined; a slip of our own must not pass for either. */
export function reportIfBug(failure: unknown) {
  if (failure instanceof TypeError || failure instanceof ReferenceError) report(failure)
}

/** The code with which a service refused; undefined for any other failure. */
export const errorCodeOf = (failure: unknown) =>
  (failure as { errorCode?: string } | null)?.errorCode

/** What a service said when it refused. */
export const refusalOf = (failure: unknown) =>
  errorCodeOf(failure) === undefined ? undefined : (failure as { message?: string }).message

/** For what a service refuses because it has none: null. Without a reply, nobody knows. */
export const noneIfRefused = (failure: unknown) =>
  errorCodeOf(failure) === undefined ? Promise.reject(failure) : null

/** A service has refused, and given no reason. */
export const isUnexplained = (failure: unknown) =>
  errorCodeOf(failure) !== undefined && !refusalOf(failure)

/** Whether a service has answered: a reply that breaks off is none. */
export const hasAnswered = (failure: unknown) =>
  errorCodeOf(failure) !== undefined ||
  ((failure as TransportFailure | null)?.statusCode ?? 200) !== 200

export const LOGIN_EXPIRED = ['00002', '00003', '00014']

/** Whether a service has refused for want of a login. */
export const lacksLogin = (failure: unknown) =>
  [...LOGIN_EXPIRED, '00010'].includes(errorCodeOf(failure) ?? '')

const NO_REPLY = '网络不给力，请稍后再试'

/** The failure for whoever waits, once the visitor has been told of it. */
export const told = (failure: unknown) => Object.assign(new Told(), failure)

/**
 * Says why something has failed, unless the visitor knows. Where no usable reply came, nobody knows
 * whether it has.
 */
export function tellFailure(failure: unknown, failed: Toast = NO_REPLY) {
  // Whoever has lost the login is being asked for it.
  if (failure instanceof Told || LOGIN_EXPIRED.includes(errorCodeOf(failure) ?? '')) return
  say(refusalOf(failure) || ((failure as TransportFailure | null)?.error ? NO_REPLY : failed))
}

/**
 * Says on a page why a service has refused what is to stand there, and answers whether it has. Not to
 * whoever has left, nor for want of a login: the page offers that instead.
 */
export function tellRefusal(page: Page, failure: unknown) {
  const isSaid = Boolean(refusalOf(failure)) && !lacksLogin(failure) && !page.isLeft
  if (isSaid) page.tell(() => tellFailure(failure))
  return isSaid
}
