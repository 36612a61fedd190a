import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

/** An allowance that one member gives to another; amounts in fen. */
export interface RelativesCard {
  id: string
  /** Of the other member. */
  name?: string
  avatar?: string
  phone?: string
  cardBalance: number
  cardGiveLimit: number
}

export interface Spending {
  /** What it was for. */
  name: string
  billTime: string
  price: number
}

/** A member who can be given a card. */
export interface Receiver {
  id: string
  avatar?: string
  nick?: string
  mobile: string
}

const cardList = (path: string) =>
  reading<Partial<PageRequest> & { sourceId: string }, Paged<RelativesCard>>('MEMBERS', path)

export const receivedCards = cardList('/member/openapi/queryReceiveRelativesCard')
export const givenCards = cardList('/member/openapi/queryGiveRelativesCard')

export const cardDetail = reading<{ id: string }, RelativesCard>(
  'MEMBERS',
  '/member/openapi/queryRelativesCardDetail',
)
export const cardSpendings = reading<PageRequest & { id: string }, Paged<Spending>>(
  'MEMBERS',
  '/member/openapi/queryRelativesCardChangeFlow',
)
export const unbindCard = changing<{ id: string }>('MEMBERS', '/member/openapi/delRelativesCard')

export const memberByPhone = reading<{ mobile: string }, Receiver>(
  'MEMBERS',
  '/member/openapi/queryMbUserByPhone',
)
export const giveCard = changing<{ receiveUserId: string; money: number }>(
  'MEMBERS',
  '/member/openapi/giveRelativesCard',
)
