/** Cards around a hub, `angle` degrees apart; at rest the current card lies flat. */
export interface Wheel {
  count: number
  angle: number
  current: number
  /** How far the whole wheel is turned, in degrees. */
  turned: number
}

/** A drag over 750 points is a full turn of the hand; the wheel follows it in part. */
const DEGREES_PER_POINT = 360 / 750
const FOLLOW = 0.3
/** Beyond the first and the last card it resists. */
const RESIST = 0.03

export const atRest = (wheel: Wheel): Wheel => ({ ...wheel, turned: -wheel.current * wheel.angle })

/** The wheel after a finger has moved down by so many points. */
export function drag(wheel: Wheel, points: number, speed = 1): Wheel {
  const { count, angle } = wheel
  const isOutward = points > 0 ? wheel.turned > 0 : wheel.turned < -angle * (count - 1)
  const turned = wheel.turned + points * DEGREES_PER_POINT * speed * (isOutward ? RESIST : FOLLOW)
  // The next card takes over half an angle beyond the present one.
  const nearest = Math.ceil(-turned / angle - 0.5)
  return { ...wheel, turned, current: Math.max(0, Math.min(count - 1, nearest)) }
}

export function cardStyle({ count, angle, current }: Wheel, index: number) {
  const distance = Math.abs(index - current)
  return {
    transform: `rotate(${angle * index}deg) scale(${1 - distance / 10})`,
    zIndex: index < current ? index : index === current ? count + 1 : count - index,
  }
}
