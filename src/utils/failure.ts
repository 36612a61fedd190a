import { report } from '@/platform/page'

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

/** A service has refused, and given no reason. */
export const isUnexplained = (failure: unknown) =>
  errorCodeOf(failure) !== undefined && !refusalOf(failure)

/** Whether a service was reached at all. */
export const hasAnswered = (failure: unknown) =>
  errorCodeOf(failure) !== undefined ||
  (failure as { statusCode?: number } | null)?.statusCode !== undefined
