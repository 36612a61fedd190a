/*
 * Checks what a ticket card shows for each code type, after a failed picture, and with or without
 * its holder's details.
 */
import { expect, test } from 'vitest'
import { mount, settled } from '../../../tests/mount'
import TicketCard from './TicketCard.vue'

/**
 * Gives null without a face, the address of a picture, or "qr" for a face that has no `src`.
 */
const faceOf = (element: Element) => {
  const face = element.querySelector('.face')
  return face && (face.getAttribute('src') ?? 'qr')
}

// Type 1 shows its code as text only, and type 2 holds the picture itself in base64 and has no
// code line. A ticket written off loses its QR code to a picture but keeps the line.
test.each([
  [{ codeType: 0, code: 'A1' }, 'qr', '核销码 A1'],
  [{ codeType: 1, code: 'A1' }, null, '核销码 A1'],
  [{ codeType: 2, code: 'QUJD' }, 'data:image/jpeg;base64,QUJD', ''],
  [{ codeType: 0, code: 'A1', writeOff: 1 }, expect.stringMatching(/hexiao/), '核销码 A1'],
])('%o', (ticket, face, line) => {
  const { element } = mount(TicketCard, { ticket })
  expect(faceOf(element)).toEqual(face)
  expect(element.querySelector('.code')?.textContent ?? '').toBe(line)
})

test('a picture that does not load gives way to the assist code', async () => {
  const ticket = { codeType: 3, code: '/code.png', assistCode: '1234' }
  const { element } = mount(TicketCard, { ticket })
  expect(faceOf(element)).toBe('/code.png')
  // The failure is dispatched by hand, and `settled` lets the card draw again before the face is
  // read.
  element.querySelector('img')?.dispatchEvent(new Event('error'))
  await settled()
  expect(faceOf(element)).toBe('qr')
})

test('only a named ticket shows its holder', () => {
  const ticket = { name: '沈知行', cardNo: '990101', phone: '138' }
  expect(mount(TicketCard, { ticket, named: true }).element.textContent).toContain('990101')
  expect(mount(TicketCard, { ticket }).element.textContent).toBe('')
})
