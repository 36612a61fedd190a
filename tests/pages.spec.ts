/*
 * Registers one browser test for each row of the page table and opens that page with a series of
 * query variants. The walker is handed the shared `faults` array; the loop empties it after each
 * variant into `findings`, so one bad variant does not hide the next. A single assertion at the
 * end reports them together.
 */
import { pageTable } from '../src/pageTable'
import { expect, test } from './journey'
import { variantsOf } from './walk/variants'
import { readVisits } from './walk/visits'
import { startWalker } from './walk/walker'

const visits = await readVisits()

test.describe.configure({ timeout: 240_000 })

// Every page that exists opens from its link: a sensible one, hostile ones, and without services.
for (const { path, overlay, tab } of pageTable) {
  test(`walks ${path}`, async ({ page, sample, faults, baseURL }) => {
    // A visit that leaves out `user` gets the default number, while null stays null and skips the
    // login, since a destructuring default replaces only undefined.
    const { query, user = '13800000002', prepare, leadsOn = overlay } = visits[path] ?? {}
    const login = user ? await sample.logIn(user) : undefined
    const prepared = await prepare?.({ sample, user: user ?? undefined, page })
    const tokens = [login?.token, login?.merchantToken].flatMap((token) => token || [])
    const walker = await startWalker(page, baseURL ?? '', tokens, faults)
    const variants = variantsOf({ ...query, ...prepared })

    const findings: string[] = []
    for (const variant of variants) {
      const isFirst = variant === variants[0]
      // A tab page stays as it was opened, and most visits start with one.
      const sight = await walker.open(path, variant, isFirst || Boolean(tab))
      if (!sight && !leadsOn) faults.push(`left the app for ${page.url()}`)
      if (sight && isFirst) {
        const advice = "see its entry in its subject's pages.walk.ts"
        if (sight.route !== path && !leadsOn) faults.push(`led to ${sight.route}: ${advice}`)
        if (sight.isAbsent) faults.push(`has nothing to show: ${advice}`)
        if (!leadsOn) await walker.checkAccess()
        if (!leadsOn) await walker.checkFit()
      }
      if (!faults.length) continue
      const picture = test.info().outputPath(`${variant.name.replaceAll(' ', '-')}.png`)
      await page.screenshot({ path: picture })
      // `splice(0)` empties the array in place, so the walker keeps its reference and the next
      // variant starts without old faults. The Set folds repeats within one variant.
      for (const fault of new Set(faults.splice(0))) findings.push(`${variant.name}: ${fault}`)
    }
    const pictures = `Pictures are in ${test.info().outputDir}`
    expect(findings.length, [...findings, pictures].join('\n')).toBe(0)
  })
}
