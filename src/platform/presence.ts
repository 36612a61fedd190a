import { Told } from './told'
import { $getPage } from './userPages'

/** Visitors and staff each have a login of their own. */
type Role = 'visitor' | 'staff'

/** Who is logged in. */
const present: Partial<Record<Role, string>> = {}
/** What goes on once somebody is back. */
const waiting: { role: Role; user?: string; goOn: () => void }[] = []

/** Somebody has logged in, or out. */
export function setPresent(role: Role, user?: string) {
  if (user === present[role]) return
  present[role] = user
  for (const one of waiting.splice(0))
    if (one.role === role && one.user === user) one.goOn()
    else waiting.push(one)
}

/**
 * Whose wish it is that begins now: also after a logout, on a page that its user has left open. A
 * visitor who is not logged in may be whoever logs in next.
 */
function wisher(role: Role) {
  const page = role === 'visitor' ? $getPage() : undefined
  return present[role] || (page?.definition.common ? undefined : page?.owner)
}

const isAbsent = (role: Role, user?: string) =>
  Boolean(user && present[role] && user !== present[role])

/** Answers whether nobody else has logged in since. */
export function presence(role: Role = 'visitor') {
  const user = wisher(role)
  return () => !isAbsent(role, user)
}

/**
 * What the app waits for on behalf of whoever is here now. While somebody else is, it does not go on:
 * so nothing that one user has begun is sent with another's login, or comes to another's eyes. Once
 * the first is back it counts as lost, since they may mean something else by then.
 */
export async function forPresent<T>(
  task: Promise<T> | (() => Promise<T>),
  role: Role = 'visitor',
): Promise<T> {
  const user = wisher(role)
  const work = typeof task === 'function' ? task() : task
  await work.catch(() => {})
  if (!isAbsent(role, user)) return work
  await new Promise<void>((goOn) => waiting.push({ role, user, goOn }))
  throw new Told('somebody else was here')
}
