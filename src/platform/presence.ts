/** Visitors and staff each have a login of their own. */
type Role = 'visitor' | 'staff'

/** Who was the last to log in. */
const present: Partial<Record<Role, string>> = {}
/** What goes on once somebody is back. */
const waiting: { role: Role; user?: string; goOn: () => void }[] = []

/** Somebody has logged in. */
export function arrive(role: Role, user?: string) {
  if (!user || user === present[role]) return
  present[role] = user
  for (const one of waiting.splice(0))
    if (one.role === role && one.user === user) one.goOn()
    else waiting.push(one)
}

/** Answers whether nobody else has logged in since. */
export function presence(role: Role = 'visitor') {
  const user = present[role]
  return () => !user || user === present[role]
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
  const user = present[role]
  const isHere = presence(role)
  const work = typeof task === 'function' ? task() : task
  await work.catch(() => {})
  if (isHere()) return work
  await new Promise<void>((goOn) => waiting.push({ role, user, goOn }))
  throw new Error('somebody else was here')
}
