import { expect, test } from 'vitest'
import { processEnvInit } from '@/process.env'
import { readerOf } from './reader'

processEnvInit()

test('neither name nor address can change what the reader is asked', () => {
  const [url, title] = [`${location.origin}/a.pdf?v=1&title=x`, '山 & 海#1&url=//else']
  const { searchParams } = new URL(String(readerOf(url, title)), 'https://app.example')
  expect([...searchParams]).toEqual(Object.entries({ url, title }))
})

test.each([undefined, 'a.pdf', 'file:///a.pdf', 'https://elsewhere.example/a.pdf'])(
  'the reader is not given %s',
  (file) => {
    expect(readerOf(file, '书')).toBeUndefined()
  },
)
