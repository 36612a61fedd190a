/** A word for a good score. */
export function praise(score: number): string {
  if (score < 4.5 || score > 5) return ''
  if (score <= 4.6) return '不错'
  return score <= 4.8 ? '棒' : '超棒'
}
