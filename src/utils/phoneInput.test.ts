import { expect, test } from 'vitest'
import { phoneInput } from './phoneInput'

test.each(['13800000002', '138 0000 0002', '+86 138-0000-0002', '008613800000002', '138000000021'])(
  'a mobile number entered as %s',
  (text) => expect(phoneInput.formatter(text)).toBe('13800000002'),
)
