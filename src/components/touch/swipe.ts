export type Direction = 'left' | 'right' | 'up' | 'down'

/** Shorter touches are taps. */
const LEAST_TIME = 60
/** Pixels along the main axis that count as a swipe at all. */
const LEAST_TRAVEL = 30
/** A swipe to the side is long and straight, so that a careless scroll is none. */
const LEAST_SIDEWAYS = 100
const MOST_DRIFT = 15

function directionOf(dx: number, dy: number): Direction | undefined {
  const [width, height] = [Math.abs(dx), Math.abs(dy)]
  if (width < height) {
    if (height >= LEAST_TRAVEL) return dy < 0 ? 'up' : 'down'
  } else if (width >= LEAST_SIDEWAYS && height < MOST_DRIFT) return dx < 0 ? 'left' : 'right'
}

/** Listeners that tell the direction of a finished swipe: `<div v-on="onSwipe(...)">`. */
export function onSwipe(tell: (direction: Direction) => void) {
  let start: { x: number; y: number; time: number } | null = null
  return {
    touchstart({ touches: [{ pageX: x, pageY: y }] }: TouchEvent) {
      start = { x, y, time: Date.now() }
    },
    touchcancel() {
      start = null
    },
    touchend({ changedTouches: [{ pageX, pageY }] }: TouchEvent) {
      if (!start || Date.now() - start.time < LEAST_TIME) return
      const direction = directionOf(pageX - start.x, pageY - start.y)
      if (direction) tell(direction)
    },
  }
}
