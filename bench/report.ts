import type { Browser } from '@playwright/test'

export interface Bench {
  browser: Browser
  /** The addresses of the app and of the empty page. */
  app: string
  empty: string
}

export interface Row {
  name: string
  value: string
  /** The goal, or how to read the value. */
  note?: string
  /** Left out where there is no goal. */
  isMet?: boolean
}

export type Section = (bench: Bench) => Promise<Row[]>

export const median = (values: number[]) =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]

export const medianOf = <Key extends string>(runs: Record<Key, number>[], key: Key) =>
  median(runs.map((run) => run[key]))

export const ms = (time: number) => `${time.toFixed(0)} ms`
export const kilobytes = (bytes: number) => `${(bytes / 1024).toFixed(0)} KB`

/** A time whose goal is a multiple of the empty page's. */
export const against = (name: string, time: number, empty: number, most: number): Row => ({
  name,
  value: ms(time),
  note: `${(time / empty).toFixed(2)} x, at most ${most} x`,
  isMet: time <= most * empty,
})

export function print(section: string, rows: Row[]) {
  console.log(`\n${section}`)
  for (const { name, value, note = '', isMet } of rows) {
    const verdict = isMet === undefined ? '' : isMet ? 'met' : 'MISSED'
    console.log(`  ${name.padEnd(40)}${value.padStart(12)}  ${verdict.padEnd(8)}${note}`)
  }
}
