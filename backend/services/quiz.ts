/*
 * Runs the quiz games: it lists games and questions, records answers for each user and game, and
 * builds the charts and the final result. Answers collect in the player's set of right questions,
 * and answering the last question turns that set into a finished run. The charts mix players who
 * finished with a fixed group of regulars, so they are filled from the start.
 */
import {
  type ChartEntry,
  enterGame,
  excusePage,
  gameCharts,
  gameOverInfo,
  gamePage,
  isRight,
  restartGame,
  userAnswer,
} from '../../src/subjects/quiz/api'
import { answer, type Call, paged, Refusal } from '../service'
import { stamp, state } from '../state/sample'
import type { User } from '../state/users'
import { jumpTo } from '../world'
import { viewOf } from '../world/entry'
import { poster } from '../world/layouts/widgets'
import { people } from '../world/people'
import { games } from '../world/quizzes'
import { scenicNamed } from '../world/scenic'

/**
 * There is one player for each pair of user and game. A restart empties only the set of right
 * answers, while best and finishTime outlast the run.
 */
interface Player {
  user: User
  gameId: string
  /** The questions that were answered rightly in this run. */
  right: Set<string>
  /** Of the runs that were finished. */
  best?: number
  finishTime?: string
}

const players = state<Player[]>(() => [])

function gameWith(id: string) {
  const game = games.find((one) => one.id === id)
  if (!game) throw new Refusal('00001', '游戏不存在或已下线')
  return game
}

function playerOf(gameId: string, call: Call) {
  const user = call.login()
  // Called only for its check: an unknown game throws here, before a player is stored for it.
  gameWith(gameId)
  const known = players().find((one) => one.user === user && one.gameId === gameId)
  const player: Player = known ?? { user, gameId, right: new Set() }
  if (!known) players().push(player)
  return player
}

/**
 * Keeps the first three and the last four digits, so 13912345678 becomes 139****5678.
 */
const masked = (phone: string) => `${phone.slice(0, 3)}****${phone.slice(-4)}`

/** Best first; of equals, the latest to have come. */
function chartOf(gameId: string, without?: Player): ChartEntry[] {
  const levels = gameWith(gameId).questions.length
  const finished = players().flatMap((player) => {
    const { user, best: correct } = player
    // An empty array adds nothing to the flatMap. The test is for undefined, so a player who
    // finished with no right answer still appears.
    if (player.gameId !== gameId || player === without || correct === undefined) return []
    return { imgUrl: user.avatar, nickName: user.nick, phone: masked(user.phone), correct }
  })
  // Scores fall evenly by rank. With 10 questions the first has 10, the second ceil(8.9) = 9 and
  // the ninth ceil(1.1) = 2.
  const regulars = people.slice(0, 9).map(({ id, name, avatar }, index) => ({
    imgUrl: avatar,
    nickName: name,
    phone: masked(`139${id}`),
    correct: Math.ceil(levels * (1 - index / 9)),
  }))
  // The sort is stable, so equal scores keep this order: the player added last comes first, and
  // the regulars follow.
  return [...finished.reverse(), ...regulars].sort((a, b) => b.correct - a.correct)
}

const prize = scenicNamed('拾云顶')
const advert = {
  ...jumpTo('scenic', prize.name),
  sourceImg: poster(viewOf(prize, 'quiz', { wide: true }), 351, 100, {
    title: '答完题，去看云海',
    info: `${prize.areaName} · ${prize.name}`,
  }),
}

export default [
  answer(gamePage, () =>
    paged(
      games.map(({ questions, ...game }) => ({ ...game, excuseNumber: questions.length })),
      {},
    ),
  ),
  answer(gameCharts, ({ id }) => chartOf(id).slice(0, 10)),
  answer(enterGame, ({ gameId }) => void gameWith(gameId)),
  answer(restartGame, ({ gameId }, call) => playerOf(gameId, call).right.clear()),
  answer(excusePage, ({ id, ...page }) => {
    const { records, total } = paged(gameWith(id).questions, page)
    return { records, current: page.pageNo, pages: total }
  }),
  answer(userAnswer, ({ gameId, excuseId, userCorrectAnswer }, call) => {
    const player = playerOf(gameId, call)
    const { questions } = gameWith(gameId)
    const question = questions.find(({ id }) => id === excuseId)
    if (!question) throw new Refusal('00001', '题目不存在')
    // The latest answer counts: a wrong one takes back an earlier right one, and repeating a right
    // one adds nothing.
    player.right[isRight(userCorrectAnswer, question) ? 'add' : 'delete'](excuseId)
    // The run ends with the last question, whether or not it was answered rightly or others were
    // skipped.
    if (question !== questions.at(-1)) return
    player.best = Math.max(player.best ?? 0, player.right.size)
    player.finishTime = stamp()
  }),
  answer(gameOverInfo, ({ gameId }, call) => {
    const player = playerOf(gameId, call)
    // The player is left out, so their own best run cannot push down the rank of the current one.
    const others = chartOf(gameId, player)
    // Only strictly better scores count, so equals share a rank. Against 10, 9 and 9, a score of 9
    // gets rank 2.
    const rankWith = (count: number) => 1 + others.filter(({ correct }) => correct > count).length
    return {
      hisSort: rankWith(player.best ?? 0),
      sort: rankWith(player.right.size),
      num: gameWith(gameId).questions.length,
      currentNum: player.right.size,
      createDate: player.finishTime,
      ...advert,
    }
  }),
]
