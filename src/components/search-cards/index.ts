import type { Component } from 'vue'
import type { SearchHit } from '@/subjects/search/api'
import ProductResultCard from './ProductResultCard.vue'
import SearchHotel from './SearchHotel.vue'
import SearchScenic from './SearchScenic.vue'
import SearchStrategy from './SearchStrategy.vue'
import SearchSubmch from './SearchSubmch.vue'

/** The card of each kind of hit; a product's also takes the `type` that is searched for. */
export const searchCards: Record<SearchHit['src_type'], Component> = {
  scenic: SearchScenic,
  product: ProductResultCard,
  product_group: ProductResultCard,
  hotel: SearchHotel,
  strategy: SearchStrategy,
  merchant: SearchSubmch,
}
