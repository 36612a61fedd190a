const CONDITIONS = [
  { icon: '100', text: '晴', night: '150' },
  { icon: '101', text: '多云', night: '151' },
  { icon: '104', text: '阴', night: '104' },
  { icon: '305', text: '小雨', night: '305' },
]

/** The weather moves from city to city: tomorrow each has that of the next. */
export function weatherOf(cityIndex: number, daysAhead = 0) {
  const turn = cityIndex + daysAhead
  return { ...CONDITIONS[turn % 4], low: -2 + (turn % 4), high: 8 + (turn % 5) }
}
