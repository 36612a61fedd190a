// The calls of the services. The app and the sample backend both read this, and the `api.ts` of
// every subject, so neither imports anything of a browser.

/** A service, by the key of its base in the environment. */
export type Service =
  | 'BASE_URL'
  | 'MEMBERS'
  | 'KVT_API'
  | 'ADMIN_API'
  | 'SCENIC_API'
  | 'COUPON_API'
  | 'HOTEL_API'
  | 'SYS_API'
  | 'LUCKY'
  | 'BURY'
  | 'UPLOAD'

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
  /** Carries the types only. */
  signature?: (body: Body) => Data
}

export type BodyOf<E> = E extends Endpoint<infer Body, unknown> ? Body : never

const declare =
  (reads: boolean) =>
  <Body = void, Data = void>(
    service: Service,
    path: string,
    { method = 'POST', inQuery = method === 'GET', reply = 'data' }: EndpointOptions = {},
  ): Endpoint<Body, Data> => ({ service, path, reads, method, inQuery, reply })

/** Declares a call that only reads. */
export const reading = declare(true)
/** Declares a call that changes something on the server. */
export const changing = declare(false)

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
