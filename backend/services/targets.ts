import type {
  AppletPath,
  MenuTarget,
  SaleRecord,
  SearchDetail,
  StreamMedia,
} from '../../src/types/target'
import { service } from '../service'
import { cities } from '../world/cities'
import { image } from '../world/images'

interface ById {
  id: string
}

const appletPaths: Record<string, string> = {
  '71001': '/pages/myPKG/scanPay/index/main',
  '71002': '/pages/playToolsPKG/around/main',
  '71003': 'pages/home/index?appid=wx0000000000000001',
}

const streams: StreamMedia[] = [
  { id: '72001', resourceType: '2', url: '', name: '听涛湾日出直播', imgUrl: image('/72001') },
  { id: '72002', resourceType: '3', url: '', name: '云岫山云海慢直播', imgUrl: image('/72002') },
]

const products: Record<string, SaleRecord> = {
  '73001': {
    productId: '73001',
    businessTypeId: 1,
    saleMerchantId: '74001',
    saleSubMchId: '75001',
  },
}

const menus: Record<string, MenuTarget> = {
  '76001': { areaCode: cities[1].areaCode, url: 'pages/place/main' },
}

/** What the app asks before it can open a configured target. */
export const targets = service({
  '/appletpath/queryPathById': ({ id }: ById): AppletPath | null =>
    id in appletPaths ? { path: appletPaths[id] } : null,
  '/search/searchDetail': (): SearchDetail => ({ subType: 3 }),
  '/product/queryProductById': ({ id }: ById) => products[id],
  '/appMenu/queryForDetail': ({ id }: ById) => menus[id],
})

export const streamMedia = service({
  '/stream-media/queryForDetail': ({ id }: ById) => streams.find((stream) => stream.id === id),
})
