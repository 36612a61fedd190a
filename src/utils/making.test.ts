import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showModal, showToast } from '@/platform/dialog'
import type { Page } from '@/platform/pageStack'
import { stack } from '@/platform/userPages'
import { useMainStore } from '@/store/main'
import { byHand, settled, setUp } from '../../tests/mount'
import { useAction } from './action'
import { type Book, settleSeen } from './tries'

vi.mock('@/platform/dialog')

interface Letter {
  id: string
  text: string
  isTornUp?: boolean
}

let listed: Letter[]
let service: ReturnType<typeof byHand<Letter>>
const book: Book<Letter> = {
  noun: '信件',
  list: async () => listed,
  idOf: ({ id }) => id,
  nameOf: ({ text }) => text,
  isVoid: ({ isTornUp }) => Boolean(isTornUp),
}

beforeEach(() => {
  listed = [{ id: 'old', text: '谢谢' }]
  service = byHand()
  book.isPaid = false
  localStorage.clear()
  vi.clearAllMocks()
  vi.mocked(showModal).mockResolvedValue(false)
})

const REFUSAL = { errorCode: '1', message: 'no' }

// The next one would wait for its turn.
afterEach(() => Promise.all(service.asked.map((one) => one.fail(REFUSAL))))

interface FormOptions {
  user?: string
  edit?: typeof vi.fn
  after?: () => unknown
}

/** Opens a form, on a page with another of its kind; answers what sends a text from it. */
async function openForm({ user = '1', edit, after }: FormOptions = {}) {
  const saved = edit?.(async (id: string, text: string) => ({ id, text }))
  const use = () =>
    useAction((_text: string) => service.call(), {
      makes: { book, nameOf: (text) => text, edit: saved },
      done: '已寄出',
      after,
    })
  const { result, page } = setUp(() => [use(), use()])
  const [send] = result
  useMainStore().setUserInfo({ id: user })
  page.emit('show')
  await settled()
  return {
    saved,
    page,
    async send(text: string) {
      send(text)
      await settled()
    },
  }
}

const told = () => vi.mocked(showToast).mock.calls.map(([text]) => text)
const question = () => vi.mocked(showModal).mock.lastCall?.[0]

/** The service has acted, and nothing gets through until later. */
async function loseReply(text: string) {
  const { list } = book
  book.list = () => Promise.reject({ error: 'no network' })
  await service.asked.at(-1)?.fail()
  book.list = list
  listed = [{ id: 'new', text }, ...listed]
}

test('after a lost reply the same tap is done, and only once', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await loseReply('谢谢')
  expect(told()).toEqual(['网络不给力，请稍后再试'])
  await form.send('谢谢')
  expect([service.asked.length, told().at(-1)]).toEqual([1, '已寄出'])
  await form.send('谢谢')
  expect(service.asked).toHaveLength(2)
})

test('what has not come about is sent again, though one of that name is old', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await service.asked[0].fail()
  await form.send('谢谢')
  expect(service.asked).toHaveLength(2)
})

test('a correction is saved to what has come about, as often as it takes', async () => {
  const form = await openForm({ edit: vi.fn })
  await form.send('谢谢')
  await loseReply('谢谢')
  // Its reply is lost too.
  form.saved?.mockImplementationOnce(async (id, text) => {
    listed = listed.map((one) => (one.id === id ? { id, text } : one))
    throw { error: 'no reply' }
  })
  for (const text of ['多谢', '多谢']) await form.send(text)
  expect(form.saved?.mock.calls).toEqual([
    ['new', '多谢'],
    ['new', '多谢'],
  ])
  expect([service.asked.length, told().at(-1)]).toEqual([1, '已寄出'])
})

test('where it cannot be corrected, the visitor reads what there is and decides', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await loseReply('谢谢')
  await form.send('多谢')
  expect(question()).toMatchObject({ title: '已查到信件', confirmText: '我知道了' })
  expect([service.asked.length, told().length]).toEqual([1, 1])
  await form.send('多谢')
  expect(service.asked).toHaveLength(2)
})

test('where nobody can say what became of it, the visitor decides', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await service.asked[0].fail()
  const { list } = book
  book.list = () => Promise.reject({ errorCode: '1', message: '服务繁忙' })
  await form.send('谢谢')
  expect([service.asked.length, question()?.content]).toEqual([1, expect.stringContaining('确定')])
  vi.mocked(showModal).mockResolvedValue(true)
  await form.send('谢谢')
  expect(service.asked).toHaveLength(2)
  book.list = list
})

const MINUTE = 60_000
interface Sent {
  isPaid?: boolean
  age?: number
  isTornUp?: boolean
  /** The book could not be looked into before. */
  isUnlisted?: boolean
}
test.each<[string, Sent, number]>([
  ['costs money may still be on its way', { isPaid: true }, 1],
  ['costs money has had its time', { isPaid: true, age: 3 * MINUTE }, 2],
  ['costs money has been cancelled', { isPaid: true, isTornUp: true }, 2],
  ['costs nothing is not worth a question', {}, 2],
  ['costs nothing may be on its way from before a restart', { age: MINUTE }, 1],
  ['nobody can tell from older ones may be there', { isUnlisted: true }, 1],
])('what %s', async (_, { isPaid = false, age = 0, isTornUp, isUnlisted }, sent) => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - age })
  const { list } = book
  if (isUnlisted) book.list = () => Promise.reject(REFUSAL)
  book.isPaid = isPaid
  const form = await openForm()
  await form.send('谢谢')
  await service.asked[0].fail()
  vi.useRealTimers()
  book.list = list
  if (isTornUp) listed = [{ id: 'new', text: '谢谢', isTornUp }, ...listed]
  await form.send('谢谢')
  expect(service.asked).toHaveLength(sent)
  expect(question()).toEqual(
    sent === 1 ? expect.objectContaining({ confirmText: '再次提交' }) : undefined,
  )
})

test('after a refused second try the first is still looked for, and nobody is asked again', async () => {
  book.isPaid = true
  vi.mocked(showModal).mockResolvedValue(true)
  const form = await openForm()
  await form.send('谢谢')
  await service.asked[0].fail()
  for (const tries of [2, 3]) {
    await form.send('谢谢')
    expect(service.asked).toHaveLength(tries)
    await service.asked[tries - 1].fail(REFUSAL)
  }
  expect(showModal).toHaveBeenCalledOnce()
  listed = [{ id: 'new', text: '谢谢' }, ...listed]
  await form.send('谢谢')
  expect([service.asked.length, told().at(-1)]).toEqual([3, '已寄出'])
})

test.each([
  ['has not come', '已查到信件', () => {}],
  ['is there', undefined, (page: Page) => stack.push(page)],
  [
    'is there behind another app',
    '已查到信件',
    (page: Page) => {
      vi.spyOn(document, 'hidden', 'get').mockReturnValueOnce(true)
      stack.push(page)
    },
  ],
])('while the page that tells of it %s, the next form tells %s', async (_, says, lead) => {
  let page: Page | undefined
  const form = await openForm({
    after: () => {
      lead(page as Page)
      return new Promise(() => {})
    },
  })
  page = form.page
  await form.send('谢谢')
  // Its reply is lost, and the book tells at once.
  listed = [{ id: 'new', text: '谢谢' }, ...listed]
  await service.asked[0].fail()
  page.emit('hide')
  page.emit('show')
  await settled()
  expect([told(), question()]).toEqual([['已寄出'], undefined])

  const next = await openForm()
  await next.send('谢谢')
  expect([service.asked.length, question()?.title]).toEqual([says ? 1 : 2, says])
  stack.length = 0
})

test('a list that hangs holds up the first tap for a moment, and no second one goes out unasked', async () => {
  const form = await openForm()
  const { list } = book
  book.list = () => new Promise(() => {})
  vi.useFakeTimers()
  form.send('谢谢')
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  book.list = list
  await loseReply('谢谢')
  await form.send('谢谢')
  expect([service.asked.length, question()?.content]).toEqual([1, expect.stringContaining('确定')])
})

test.each([
  ['still tells what was there before', false, undefined],
  ['may hold what was made since, and tells nothing', true, expect.stringContaining('确定')],
])('a list that comes late %s', async (_, isYounger, asks) => {
  const form = await openForm()
  const { list } = book
  const late = byHand<Letter[]>()
  book.list = late.call
  vi.useFakeTimers()
  form.send('多谢')
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  book.list = list
  if (!isYounger) await late.asked[0].answer(listed)
  await loseReply('多谢')
  if (isYounger) await late.asked[0].answer(listed)
  await form.send('多谢')
  expect([service.asked.length, question()?.content]).toEqual([1, asks])
})

test('a second form is not saved over what the first has made', async () => {
  const first = await openForm({ edit: vi.fn })
  const second = await openForm({ edit: vi.fn })
  await first.send('谢谢')
  await loseReply('谢谢')
  await second.send('多谢')
  expect(question()?.title).toBe('已查到信件')
  expect(second.saved).not.toHaveBeenCalled()
})

test('what another form has made meanwhile does not pass for it', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await service.asked[0].fail()
  const other = await openForm()
  await other.send('多谢')
  await loseReply('多谢')
  await form.send('谢谢')
  expect(question()).toMatchObject({ title: '已查到信件', confirmText: '我知道了' })
  expect(told()).not.toContain('已寄出')
})

test('whoever has seen it on a list is in no doubt any more', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await loseReply('谢谢')
  settleSeen(book, listed)
  await form.send('谢谢')
  expect([service.asked.length, question()]).toEqual([2, undefined])
})

test.each([
  ['whoever comes back to such a form is told once', {}, '已提交成功'],
  ['another user is told nothing', { user: '2' }, undefined],
])('%s', async (_, who, says) => {
  const form = await openForm()
  await form.send('谢谢')
  await loseReply('谢谢')
  const next = await openForm(who)
  const questions = vi.mocked(showModal).mock.calls.map(([{ content }]) => content)
  expect(questions).toEqual(says ? [expect.stringContaining(says)] : [])
  await next.send('谢谢')
  expect(service.asked).toHaveLength(2)
})

test('a tap from before the visitor was told makes no second one', async () => {
  const form = await openForm()
  await form.send('谢谢')
  await loseReply('谢谢')
  const ready = byHand<undefined>()
  const { result: send, page } = setUp(() =>
    useAction((_text: string) => service.call(), {
      ready: () => ready.call().then(() => undefined),
      makes: { book, nameOf: (text) => text },
    }),
  )
  useMainStore().setUserInfo({ id: '1' })
  send('谢谢')
  page.emit('show')
  await settled()
  expect(question()?.title).toBe('已查到信件')
  await ready.asked[0].answer(undefined)
  expect(service.asked).toHaveLength(1)
})
