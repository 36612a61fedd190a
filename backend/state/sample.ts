import { AsyncLocalStorage } from 'node:async_hooks'
import dayjs, { type Dayjs } from 'dayjs'

/** One copy of everything that changes. People share the unnamed one; each journey has its own. */
class Sample {
  readonly values = new Map<unknown, unknown>()
  /** How far its clock has been moved. */
  ahead = 0
  /** The time of the job that is running. */
  fixedAt?: number
  readonly jobs: { due: number; work: () => void }[] = []
  rejectsNext = false
}

const samples = new Map<string, Sample>()
const running = new AsyncLocalStorage<Sample>()

function sampleNamed(name: string) {
  const sample = samples.get(name) ?? new Sample()
  samples.set(name, sample)
  return sample
}

const current = () => running.getStore() ?? sampleNamed('')

/** Does some work on the sample of a name, after all that has become due in it. */
export const within = <T>(name: string, work: () => T): T =>
  running.run(sampleNamed(name), () => {
    catchUp()
    return work()
  })

export const forget = (name: string) => void samples.delete(name)

/** Something that changes, made at its first use in each sample: `const carts = state(() => new Map())`. */
export const state =
  <T>(create: () => T) =>
  (): T => {
    const { values } = current()
    if (!values.has(create)) values.set(create, create())
    return values.get(create) as T
  }

export function now(): Dayjs {
  const { fixedAt, ahead } = current()
  return dayjs(fixedAt ?? Date.now() + ahead)
}

/** A moment as the services write it. */
export const stamp = (moment = now()) => moment.format('YYYY-MM-DD HH:mm:ss')

export const isMoved = () => current().ahead !== 0

export function moveClock(milliseconds: number) {
  current().ahead += milliseconds
}

const counter = state(() => ({ last: 0 }))

const FIRST_ID = 9_000_000_001

/** An id that nothing else has, the world included. */
export const newId = () => String(FIRST_ID + counter().last++)

/** Whether an id is one of `newId`: what bears it has no past. */
export const isNew = (id: string) =>
  Number(id) >= FIRST_ID && Number(id) < FIRST_ID + counter().last

/** Does some work once the sample's clock has come that far. */
export function later(milliseconds: number, work: () => void) {
  const { jobs } = current()
  jobs.push({ due: now().valueOf() + milliseconds, work })
  jobs.sort((a, b) => a.due - b.due)
}

function catchUp() {
  const sample = current()
  const present = now().valueOf()
  while (sample.jobs[0]?.due <= present) {
    const [{ due, work }] = sample.jobs.splice(0, 1)
    sample.fixedAt = due
    try {
      work()
    } finally {
      sample.fixedAt = undefined
    }
  }
}

/** How long the sample's operators take to approve, ship, refund or answer. */
export const OPERATOR_DELAY = 30_000

/** Long enough to look through the examples of each state. */
export const EXAMPLE_DELAY = 120_000

const seen = state(() => new Set<object>())

/** An example that waits for an operator gets its turn a while after its owner has first seen it. */
export function onceSeen(example: object, work: () => void) {
  if (!seen().has(example)) later(EXAMPLE_DELAY, work)
  seen().add(example)
}

/** An operator judges what a visitor has handed in. A text with "驳回" in it is rejected. */
export function review(text: unknown, verdict: (isApproved: boolean) => void) {
  const sample = current()
  const isApproved = !sample.rejectsNext && !String(text).includes('驳回')
  sample.rejectsNext = false
  later(OPERATOR_DELAY, () => verdict(isApproved))
}

export function rejectNext() {
  current().rejectsNext = true
}
