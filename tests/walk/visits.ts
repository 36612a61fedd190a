import { existsSync, readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import type { pageTable } from '../../src/pageTable'
import type { Sample } from '../sample'

export type Query = Record<string, unknown>

export interface Tools {
  sample: Sample
  user?: string
  page: Page
}

/** How the walk opens a page so that it has something to show. */
export interface Visit {
  query?: Query
  /** The number of the sample user; null for a visitor who has not logged in. */
  user?: string | null
  /** Makes what the page needs, such as an order or a staff login; may answer more of the query. */
  prepare?(tools: Tools): Promise<Query | undefined>
  /** The page rightly gives way to another one, or to another app. */
  leadsOn?: boolean
}

/** What `src/subjects/<subject>/pages.walk.ts` exports. */
export type Visits = Partial<Record<(typeof pageTable)[number]['path'], Visit>>

/** The tables of all subjects as one. */
export async function readVisits() {
  const visits: Record<string, Visit | undefined> = {}
  for (const subject of readdirSync('src/subjects')) {
    const file = `src/subjects/${subject}/pages.walk.ts`
    if (!existsSync(file)) continue
    const { default: table }: { default: Visits } = await import(
      `../../src/subjects/${subject}/pages.walk.ts`
    )
    for (const [route, visit] of Object.entries(table)) {
      if (visits[route]) throw new Error(`${file}: another subject has a query for ${route}`)
      visits[route] = visit
    }
  }
  return visits
}
