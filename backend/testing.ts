import { randomUUID } from 'node:crypto'
import type { Endpoint } from '../src/utils/endpoint'
import { app } from './app'
import { requestFor, settle } from './client'
import { PREFIX } from './gateway'
import { issueToken } from './service'
import { moveClock, within } from './state/sample'

/** A sample of its own for a unit test. */
export function newSample() {
  const name = randomUUID()
  return {
    /** Asks as the user or the member of staff of a phone number, or as a visitor without a login. */
    async ask<Body, Data>(
      endpoint: Endpoint<Body, Data>,
      body: NoInfer<Body>,
      phone?: string,
      kind: 'app' | 'check' = 'app',
    ) {
      const { url, ...request } = requestFor(endpoint, body, phone && issueToken(phone, kind))
      const headers = { ...request.headers, cookie: `sample=${name}` }
      const response = await app.request(url, { ...request, headers })
      return settle(endpoint, await response.text())
    },
    /** Goes through one of the sample's doors. */
    door: (path: string, data: object) =>
      app.request(`${PREFIX}sample${path}`, {
        method: 'POST',
        headers: { cookie: `sample=${name}`, 'content-type': 'application/json' },
        body: JSON.stringify(data),
      }),
    advance: (milliseconds: number) => within(name, () => moveClock(milliseconds)),
  }
}
