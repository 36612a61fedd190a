import { computed, proxyRefs, shallowRef } from 'vue'
import { soon } from '@/platform/timers'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import { type RelativesCard, receivedCards } from '@/subjects/familyCards/api'
import { cardTitle } from '@/subjects/familyCards/cards'
import { loadBalance, loadMember } from '@/subjects/member/member'
import { ask } from '@/utils/ask'
import { price } from '@/utils/filters'
import { useLoad } from '@/utils/load'
import { useReason } from '@/utils/reason'
import { channelCodes, type PayCodes, type PayMode, payChannels } from './api'

export interface PayRow {
  /** Below 0: an online channel; 0: the balance; above: a family card. */
  name: number
  label: string
  payMode?: PayMode
  relativesCardId: string
  /** It holds less than is to be paid. */
  disabled?: boolean
}

const channelRows = payChannels.map(
  (channel, index): PayRow => ({ ...channel, name: -1 - index, relativesCardId: '' }),
)

interface Funds {
  balance: number
  /** Absent where they could not be loaded. */
  cards?: RelativesCard[]
}

/** The rows of the visitor's own money. A card that is too small is listed only while it is chosen. */
function fundRows({ balance, cards = [] }: Funds, total: number, chosenCardId: string): PayRow[] {
  const cardRows = cards.map(({ id, name, cardBalance }, index) => ({
    name: index + 1,
    label: `${cardTitle(name)}支付（¥${price(cardBalance)}）`,
    relativesCardId: id,
    disabled: cardBalance < total,
  }))
  return [
    {
      name: 0,
      label: `余额支付（¥${price(balance)}）`,
      relativesCardId: '',
      disabled: balance < total,
    },
    ...cardRows.filter((row) => !row.disabled || row.relativesCardId === chosenCardId),
  ]
}

async function loadOwnBalance() {
  const { memberInfo } = useMainStore().userInfo
  const { id } = memberInfo?.id ? memberInfo : await loadMember()
  return loadBalance(id)
}

async function loadCards() {
  const cards = await ask(receivedCards, { pageSize: 100, sourceId: processEnv.SOURCE })
  return cards?.records ?? []
}

interface Options {
  /** The balance and family cards are offered where each of these allows it. */
  products?: () => readonly { useBalancePay?: number | boolean }[]
  /** What they would have to cover, in fen. */
  total?: () => number
  onlyWeChat?: boolean
}

/** The ways to pay that a checkout offers, and the chosen one. Without options: the three channels. */
export function usePayRows({ products = () => [], total = () => 0, onlyWeChat }: Options = {}) {
  const allowsFunds = () =>
    !onlyWeChat && products().length > 0 && products().every((one) => one.useBalancePay)
  /** The newest that have come, also too late for their own try. They stay: one may be chosen. */
  let cards: RelativesCard[] | undefined
  let [asked, answered] = [0, 0]
  async function listCards() {
    const turn = ++asked
    const found = await loadCards()
    if (turn > answered) [cards, answered] = [found, turn]
  }
  const cardsReason = useReason(true)
  async function loadFunds(): Promise<Funds> {
    const [balance] = await Promise.all([
      loadOwnBalance(),
      soon(listCards()).catch(cardsReason.tell),
    ])
    cardsReason.came()
    return { balance, cards }
  }
  const funds = useLoad(async () => (allowsFunds() ? loadFunds() : null), {
    query: allowsFunds,
    refreshOnReturn: true,
    optional: true,
    quiet: true,
  })
  const tapped = shallowRef(channelRows[0])
  /** The channel that was tapped last. */
  const payMode = shallowRef<PayMode>()

  const rows = computed(() => [
    ...channelRows.slice(0, onlyWeChat ? 1 : undefined),
    ...(funds.data ? fundRows(funds.data, total(), tapped.value.relativesCardId) : []),
  ])
  // The name of a card is its place in a list, which may have changed.
  const keyOf = (row: PayRow) => row.relativesCardId || row.name
  const chosen = computed(
    () => rows.value.find((row) => keyOf(row) === keyOf(tapped.value)) ?? channelRows[0],
  )
  /** Only then do coupons, points and member prices apply. */
  const isOnline = computed(() => chosen.value.name < 0)

  /** The choice, as an order form carries it. */
  const fields = computed(() => {
    const { name, relativesCardId, payMode: channel } = chosen.value
    const codes: PayCodes = channel
      ? { ...channelCodes(channel), payMode: payMode.value && channel }
      : { payMode: payMode.value, tradeType: '01', payMethod: 20 }
    return { ...codes, _payMethod: name, relativesCardId }
  })

  function choose(row: PayRow) {
    tapped.value = row
    payMode.value = row.payMode ?? payMode.value
  }

  /** The name of what could not be loaded, and so has no rows. */
  const missing = computed(() =>
    funds.state === 'failed' ? '余额' : funds.data && !funds.data.cards && '亲属卡',
  )

  return proxyRefs({
    rows,
    chosen,
    isOnline,
    fields,
    choose,
    missing,
    refresh() {
      cardsReason.insist()
      return funds.refresh()
    },
    /** For the check of a submit: the total may have grown since the choice. */
    objection: computed(() => chosen.value.disabled && '余额不足，请更换支付方式'),
  })
}

export type PayChoice = ReturnType<typeof usePayRows>
