import { changing, type Paged, type PageRequest, reading } from '../../utils/endpoint'

export interface GameRecord {
  id: string
  gameName?: string
  /** How many levels it has. */
  excuseNumber?: number
}

export const excuseType = { single: 1, multiple: 2 } as const

export interface ExcuseOption {
  /** Its label, such as a letter. */
  key: string
  value: string
}

/** The question of one level. */
export interface ExcuseRecord {
  id: string
  excuseName: string
  excuseType: number
  excuseOption: ExcuseOption[]
  /** The keys of the right options. */
  correctAnswer: string[]
  questionAnalysis?: string
}

export interface AnswerRecord {
  gameId: string
  excuseId: string
  /** The keys in the order in which they were chosen. */
  userCorrectAnswer: string[]
  imgUrl?: string
  nickName?: string
  isCorrect: 0 | 1
}

export interface GameOverInfo {
  /** The best rank ever, and that of this run. */
  hisSort?: number
  sort?: number
  /** Levels, and right answers. */
  num?: number
  currentNum?: number
  createDate?: string
  /** An advert: its picture, and what a tap opens. */
  sourceImg?: string
  type?: string
  sourceId?: string
}

export interface ChartEntry {
  imgUrl?: string
  nickName?: string
  /** Masked by the service. */
  phone?: string
  correct: number
}

/** Neither too many, nor too few, nor a wrong one; their order does not count. */
export const isRight = (chosen: readonly string[], { correctAnswer }: ExcuseRecord) =>
  chosen.length === correctAnswer.length && chosen.every((key) => correctAnswer.includes(key))

export const gamePage = reading<{ status: 1 }, Paged<GameRecord>>(
  'SCENIC_API',
  '/game-data/queryForPage',
)

export const gameCharts = reading<{ id: string }, ChartEntry[]>(
  'SCENIC_API',
  '/game-data/queryGameCharts',
)

/** Comes before the first question of a run. */
export const enterGame = reading<{ gameId: string }>('SCENIC_API', '/game-data/queryGameOverPage')

/** A page is a level. */
export const excusePage = reading<
  PageRequest & { id: string },
  { records?: ExcuseRecord[]; current: number; pages: number }
>('SCENIC_API', '/game-data/queryExcuseForPage')

export const userAnswer = changing<AnswerRecord>('SCENIC_API', '/game-data/userAnswer')

export const gameOverInfo = reading<{ gameId: string }, GameOverInfo>(
  'SCENIC_API',
  '/game-data/queryGameOverInfo',
)

export const restartGame = changing<{ gameId: string; isClick: '1' }>(
  'SCENIC_API',
  '/game-data/gameOverEvent',
)
