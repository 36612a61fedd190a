import { expect, test } from './journey'
import { changingOf } from './roads/network'
import { roads } from './roads/roads'
import { type Trouble, walker } from './roads/walk'

/** What may be said only where it is said without any trouble too: that there is nothing. */
const DENIAL = /暂无|无场次|不存在|已下架|已售罄|不可订|还没有|请添加/
/** What may be said only where the service has said no. */
const FAILURE = /(下单|提交|支付|添加)失败|未成功/

/** The troubles of a road, by the requests of a walk that had none. */
const troubles: Record<string, (requests: string[]) => Promise<Trouble[]> | Trouble[]> = {
  'each request refused': (all) => all.map((victim) => ({ victim, fault: 'refused' })),
  'each request unreachable': (all) => all.map((victim) => ({ victim, fault: 'unreachable' })),
  'each reply to a change lost, all replies out of order, and the app dropped': async (all) => [
    ...(await changingOf(all)).flatMap((victim): Trouble[] => [
      { victim, fault: 'lost' },
      { victim, fault: 'cut off' },
      { victim, fault: 'cut off', restarts: true },
    ]),
    { fault: 'reordered' },
    { drops: true },
  ],
}

for (const [name, road] of Object.entries(roads))
  for (const [kind, troublesOf] of Object.entries(troubles))
    test(`${name}, ${kind}`, async ({ page, sample }) => {
      const walk = await walker(page, sample)
      const clean = await test.step('without trouble', () => walk(road))
      const first = clean.requests.findIndex((one) => one.includes(road.from))
      expect(first).toBeGreaterThan(0)

      for (const trouble of await troublesOf(clean.requests.slice(first)))
        await test.step(JSON.stringify(trouble), async () => {
          const { amount, read } = await walk(road, trouble)
          const news = read.filter((line) => !clean.read.includes(line)).join('\n')
          expect(amount).toBe(clean.amount)
          // A service that refuses the thing itself is taken to mean that it is off sale.
          const isTakenOff = trouble.fault === 'refused' && trouble.victim === clean.requests[first]
          if (!isTakenOff) expect(news).not.toMatch(DENIAL)
          if (trouble.fault !== 'refused') expect(news).not.toMatch(FAILURE)
        })
    })
