import { type Paged, type PageRequest, reading } from '../../utils/endpoint'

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

export const receivedCards = reading<
  Partial<PageRequest> & { sourceId: string },
  Paged<RelativesCard>
>('MEMBERS', '/member/openapi/queryReceiveRelativesCard')
