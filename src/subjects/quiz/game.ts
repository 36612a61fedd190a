import { proxyRefs, ref } from 'vue'
import { useInterval } from '@/platform/timers'
import { useMainStore } from '@/store/main'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import { useLoad } from '@/utils/load'
import {
  type AnswerRecord,
  enterGame,
  excusePage,
  excuseType,
  isRight,
  restartGame,
  userAnswer,
} from './api'

export type Result = 'wait' | 'success' | 'error'

/** It counts down to 0, which shows for a second too. */
const COUNTDOWN = 5

/** One player's way through a game. `lost` is told when an answer could not be recorded. */
export function useGame(gameId: string, lost: () => unknown) {
  const store = useMainStore()
  const pageNo = ref(1)
  const isEnd = ref(false)
  const chooseList = ref<string[]>([])
  const result = ref<Result>('wait')
  const time = ref(COUNTDOWN)
  const ticks = useInterval()
  let isEntered = false

  const level = useLoad(
    async () => {
      if (!isEntered) await ask(enterGame, { gameId })
      isEntered = true
      const page = await ask(excusePage, { id: gameId, pageNo: pageNo.value, pageSize: 1 })
      if (!page) return null
      const { records = [], current: number = pageNo.value, pages } = page
      return { question: records[0], number, isLast: number >= pages }
    },
    {
      shown({ question, number }) {
        if (question) pageNo.value = number
        else isEnd.value = true
      },
    },
  )

  function goTo(number: number) {
    ticks.stop()
    pageNo.value = number
    chooseList.value = []
    result.value = 'wait'
    time.value = COUNTDOWN
    isEnd.value = false
    level.restart()
  }

  function next() {
    if (level.data?.isLast) isEnd.value = true
    else goTo(pageNo.value + 1)
  }

  function tick() {
    if (time.value) time.value--
    else next()
  }

  const record = useAction((answer: AnswerRecord) => ask(userAnswer, answer), {
    after(_, { isCorrect }) {
      if (!isCorrect) return
      if (level.data?.isLast) next()
      else ticks.start(tick, 1000)
    },
  })

  async function compareAnswer() {
    const question = level.data?.question
    if (!question || result.value !== 'wait') return
    const isCorrect = isRight(chooseList.value, question)
    result.value = isCorrect ? 'success' : 'error'
    const isKept = await record({
      gameId,
      excuseId: question.id,
      userCorrectAnswer: chooseList.value,
      imgUrl: store.userInfo.avatar,
      nickName: store.userInfo.nick,
      isCorrect: isCorrect ? 1 : 0,
    })
    if (!isKept) lost()
  }

  function choose(key: string) {
    if (result.value !== 'wait') return
    const type = level.data?.question.excuseType
    const chosen = chooseList.value
    if (type === excuseType.multiple)
      chooseList.value = chosen.includes(key)
        ? chosen.filter((one) => one !== key)
        : [...chosen, key]
    if (type === excuseType.single) {
      chooseList.value = [key]
      compareAnswer()
    }
  }

  const again = useAction(() => ask(restartGame, { gameId, isClick: '1' }), {
    after() {
      isEntered = false
      goTo(1)
    },
  })

  return proxyRefs({
    level,
    pageNo,
    isEnd,
    chooseList,
    result,
    time,
    choose,
    compareAnswer,
    record,
    next,
    again,
  })
}

export type Game = ReturnType<typeof useGame>
