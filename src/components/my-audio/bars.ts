import { shallowReactive } from 'vue'
import type { Page } from '@/platform/pageStack'

/** The audio bars of all open texts, each with its page. */
export const bars = shallowReactive<{ page: Page }[]>([])
