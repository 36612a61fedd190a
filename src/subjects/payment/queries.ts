import type { Queries } from '../../../tests/walk/queries'

export default {
  '/pages/pay/main': { query: { data: JSON.stringify({ appId: 'wx', package: 'prepay_id=1' }) } },
} satisfies Queries
