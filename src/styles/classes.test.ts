import { createGenerator } from '@unocss/core'
import { expect, test } from 'vitest'
import { classes } from './classes'

const generator = await createGenerator(classes)

async function styleOf(names: string) {
  const { css } = await generator.generate(names)
  document.body.innerHTML = `<style>${css}</style><i class="${names}"></i>`
  return getComputedStyle(document.querySelector('i') as Element)
}

test.each([
  ['p50 pl0', { paddingTop: '50px', paddingLeft: '0px' }],
  ['mb4 m12', { marginTop: '12px', marginBottom: '4px' }],
  ['opacity-03 f13 lh1', { opacity: '0.3', fontSize: '13px', lineHeight: '1px' }],
  ['flex row-right col-center', { justifyContent: 'flex-end', alignItems: 'center' }],
  ['flex-column row-right col-center', { alignItems: 'flex-end', justifyContent: 'center' }],
  ['flex flex-column row-right', { alignItems: 'flex-end', justifyContent: 'normal' }],
  ['flex inline', { display: 'inline-flex' }],
])('%s', async (names, expected) => {
  const style = await styleOf(names)
  for (const [property, value] of Object.entries(expected))
    expect(style[property as 'display'], property).toBe(value)
})

test('nothing is written for names outside the scales', async () => {
  expect((await generator.generate('m51 f9 lh0 flex-11 card')).css).toBe('')
})
