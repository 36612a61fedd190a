import type { Poster } from '@/platform/poster'
import { processEnv } from '@/process.env'
import type { ProductDetail } from '@/subjects/products/api'
import { priceText } from '@/subjects/products/sale'
import { price } from '@/utils/filters'

type Advertised = Pick<
  ProductDetail,
  | 'name'
  | 'headline'
  | 'coverUrl'
  | 'currentPrice'
  | 'openOriginalCost'
  | 'originalCost'
  | 'subMchName'
>

/** The poster of a product or a package. */
export const goodsSharePoster = (detail: Advertised, shareLink: string): Poster => ({
  width: 270,
  height: 440,
  async draw({ picture, text, code }) {
    const { name, headline, coverUrl, currentPrice, openOriginalCost, originalCost } = detail
    await picture(`${processEnv.IMG_URL}/shop/poster-bg-qnd.png`, [0, 0, 270, 440])
    await picture(coverUrl, [18, 18, 234, 234], 3)
    const now = priceText(currentPrice)
    const width = text(now ? `¥${now}` : '暂无价格', 18, 284, { size: 21, color: '#EE2735' })
    if (openOriginalCost && originalCost)
      text(`价格 ¥${price(originalCost)}`, 30 + width, 283, { size: 12, color: '#bbbbbb' })
    text(headline || name, 18, 304, {
      size: 14,
      color: '#353535',
      width: 170,
      lines: 2,
      lineHeight: 16,
    })
    code(shareLink, [18, 349, 74, 74])
    text('长按二维码购买商品', 104, 380, { size: 12, color: '#000000' })
    if (detail.subMchName)
      text(`分享自 ${detail.subMchName}`, 104, 396, {
        size: 10,
        color: '#000000',
        width: 148,
        lines: 2,
        lineHeight: 13,
      })
  },
})
