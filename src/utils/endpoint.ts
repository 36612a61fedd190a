// The calls of the services. The app and the sample backend both read this, and the `api.ts` of
// every subject, so neither imports anything of a browser.

interface ServiceEntry {
  /** Where it lies: two settings of the environment, and its own path. */
  base: `${'HOST' | 'CENTER_HOST'}/${'API_PREFIX' | 'API_CENTER'}/${Lowercase<string>}`
  /** Whose login its calls carry. That of the shop is the user's where there is no other. */
  token: 'user' | 'shop' | 'staff' | 'none'
  /** Links may name its calls. */
  linked: boolean
}

/** The services, by the key of their base in the environment. */
export const services = {
  BASE_URL: { base: 'HOST/API_PREFIX/velmo-app', token: 'user', linked: true },
  MEMBERS: { base: 'CENTER_HOST/API_CENTER/member-center', token: 'shop', linked: true },
  KVT_API: { base: 'CENTER_HOST/API_CENTER/kvt', token: 'shop', linked: true },
  ADMIN_API: { base: 'HOST/API_PREFIX/bex-admin-api', token: 'staff', linked: false },
  SCENIC_API: { base: 'CENTER_HOST/API_CENTER/scenic-api', token: 'shop', linked: true },
  COUPON_API: { base: 'HOST/API_CENTER/cardcoupon-app-api', token: 'shop', linked: true },
  HOTEL_API: { base: 'CENTER_HOST/API_CENTER/hotel-front-api', token: 'shop', linked: true },
  SYS_API: { base: 'CENTER_HOST/API_CENTER/sys-api', token: 'shop', linked: true },
  LUCKY: { base: 'CENTER_HOST/API_CENTER/lucky-draw-app-api', token: 'shop', linked: true },
  BURY: { base: 'HOST/API_PREFIX/velmo-burypoint', token: 'user', linked: false },
  UPLOAD: { base: 'CENTER_HOST/API_PREFIX/upload-api', token: 'user', linked: false },
} satisfies Record<string, ServiceEntry>

export type Service = keyof typeof services

export interface EndpointOptions {
  method?: 'GET' | 'POST'
  /** The body travels as the query of the address, as it does with "GET". */
  inQuery?: boolean
  /**
   * What the declared reply is: the envelope's `data`; all its fields but code and message, where
   * some stand beside `data`; or a reply that has no envelope.
   */
  reply?: 'data' | 'fields' | 'bare'
}

export interface Endpoint<Body, Data> extends Required<EndpointOptions> {
  service: Service
  /** A step such as ":id" is filled from the body's field of that name. */
  path: string
  /** It changes nothing, so it may be sent again. */
  reads: boolean
  /** Other pages may show what it changes. */
  changes: boolean
  /** Carries the types only. */
  signature?: (body: Body) => Data
}

export type BodyOf<E> = E extends Endpoint<infer Body, unknown> ? Body : never

const declare =
  (kind: { reads: boolean; changes: boolean }) =>
  <Body = void, Data = void>(
    service: Service,
    path: string,
    { method = 'POST', inQuery = method === 'GET', reply = 'data' }: EndpointOptions = {},
  ): Endpoint<Body, Data> => ({ ...kind, service, path, method, inQuery, reply })

/** Declares a call that only reads. */
export const reading = declare({ reads: true, changes: false })
/** Declares a call that changes something on the server. */
export const changing = declare({ reads: false, changes: true })
/** Declares one whose trace no other page shows: it counts, sends a code or likes. */
export const noting = declare({ reads: false, changes: false })

/** What every service answers. */
export interface Reply<T = unknown> {
  /** "00000" is success. */
  errorCode: string
  message?: string
  data: T
}

export interface Paged<T> {
  records: T[]
  total: number
}

export interface PageRequest {
  pageNo: number
  pageSize: number
}
