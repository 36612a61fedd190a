import { expect, test } from 'vitest'
import { activityState, liveState } from './states'

const now = new Date(2025, 5, 1, 18).getTime()

test.each([
  [{ liveReplayUrl: 'x', liveStartTime: '2025-06-01 19:00:00' }, 'replay'],
  [{ liveStartTime: '2025-06-01 19:00:00', liveDuration: 3600 }, 'ahead'],
  [{ liveStartTime: '2025-06-01 17:50:00', liveDuration: 3600 }, 'live'],
  [{ liveStartTime: '2025-06-01 17:00:00', liveDuration: 3600 }, 'over'],
  [{ liveStartTime: '2025-06-01 17:00:00' }, 'unknown'],
  [{}, 'unknown'],
])('the live stream %o is %s', (stream, state) => {
  expect(liveState(stream, now)).toBe(state)
})

test.each([
  ['2025-06-02 00:00:00', '2025-06-03 00:00:00', 'ahead'],
  ['2025-05-01 00:00:00', '2025-06-01 10:00:00', 'running'],
  ['2025-05-01 00:00:00', '2025-05-31 23:00:00', 'over'],
  [undefined, undefined, 'running'],
])('an activity from %s to %s is %s', (startTime, endTime, state) => {
  expect(activityState({ startTime, endTime }, now)).toBe(state)
})
