/*
 * Supplies one mystery box for each situation, and the products that come out of them.
 */
import type { MysteryBoxRecord } from '../../src/subjects/boxes/api'
import { blindBox } from './layouts'
import { showcase } from './products'

/**
 * The price and status follow the spread, so they win over those of blindBox.
 */
export const mysteryBoxes = {
  open: { ...blindBox, price: 1990, status: 1 },
  won: { id: '3510002', name: '山海盲盒', price: 100, status: 1, isLuckyDraw: true },
  stopped: { id: '3510003', name: '去年夏天的盲盒', price: 990, status: 0 },
} satisfies Record<string, MysteryBoxRecord>

/** The products that a user's boxes hold, in turn. */
export const prizes = [showcase.memberPrice, showcase.ticket, showcase.plain]
