import { pageUrl } from '../../src/platform/query'
import type { Jump } from '../../src/subjects/targets/api'
import { PROVINCE_CODE } from './cities'
import { seaLine } from './colourLines'
import { idOf } from './entry'
import { labelsOf } from './labels'
import { promos } from './promos'
import { scenicNamed } from './scenic'

const cliff = scenicNamed('鲸歌崖')

const guideClass = (name: string) =>
  pageUrl('/pages/indexPKG/strategyList/main', {
    id: labelsOf('strategy', [name])[0].id,
    name: `${name}攻略`,
  })

/** Pages of the app that configured items open. */
const pages = {
  景区: '/pages/playToolsPKG/jq/main',
  订酒店: '/pages/hotelPKG/home/main',
  酒店订单: '/pages/hotelPKG/order/list',
  攻略: '/pages/indexPKG/strategy/main',
  本地活动: '/pages/playToolsPKG/activityList/main',
  自驾: '/pages/playToolsPKG/jplx/main',
  品美食: '/pages/playToolsPKG/pms/main',
  吃货地图: '/pages/playToolsPKG/chdt/main',
  定制游: '/pages/playToolsPKG/dzy/main',
  主题路线: '/pages/linesPKG/themeRoute/main',
  推荐路线: '/pages/indexPKG/recommended/main',
  推荐专区: '/pages/indexPKG/recommended/main?type=zone',
  沿途相册: pageUrl('/pages/indexPKG/album/main', {
    id: idOf('tour', '山海七日大环线'),
    postUrl: '/lineSuggestion/queryForDetail',
    dataKey: 'pictures',
    title: '沿途相册',
  }),
  乡村: '/pages/playToolsPKG/xcy/main',
  景区预约: '/pages/appointmentPKG/appointment/main',
  打卡: '/pages/playToolsPKG/jddk/main',
  领券: '/pages/couponPKG/couponCenter/main',
  云课: '/pages/coursePKG/home/main',
  我的订单: '/pages/myPKG/order/main',
  我的券包: '/pages/couponPKG/myCpList/main',
  我的预约: '/pages/appointmentPKG/list/main',
  积分商城: '/pages/myPKG/integral/shop/main',
  常用联系人: '/pages/myPKG/contacts/main',
  收货地址: '/pages/myPKG/contacts/main?tab=1',
  活动报名: '/pages/myPKG/signUpList/main',
  社区: '/pages/ugcPKG/main/index',
  我的创作: '/pages/myPKG/myCreate/main',
  消息: '/pages/myPKG/notice/main',
  AI助手: '/pages/myPKG/chatflow/main',
  合作入驻: '/pages/myPKG/cooperation/main',
  投诉: '/pages/servicePKG/complaint/main',
  救援: '/pages/servicePKG/rescue/main',
  意见反馈: '/pages/myPKG/feedback/main',
  设置: '/pages/myPKG/settings/main',
  找景区: '/pages/searchPKG/scenic/main?dataType=01',
  文化场馆: '/pages/searchPKG/scenic/main?dataType=03',
  乡村资源: '/pages/searchPKG/scenic/main?dataType=04',
  温泉: '/pages/searchPKG/scenic/main?dataType=09',
  热门景区: '/pages/scenicPKG/hot/main',
  热门场馆: '/pages/scenicPKG/hot/main?typeId=03',
  为你推荐: '/pages/scenicPKG/recommend/main',
  崖边酒店: `/pages/scenicPKG/hotelList/main?areaCode=${cliff.areaCode}&scenicLat=${cliff.latitude}&scenicLng=${cliff.longitude}`,
  渔村公告: `/pages/scenicPKG/noticeDetail/main?id=${scenicNamed('帆影渔村').id}1`,
  非遗名录: '/pages/culturePKG/project/main',
  非遗商城: '/pages/culturePKG/shop/main',
  城市文化: '/pages/indexPKG/culture/main',
  电子书: '/pages/indexPKG/e-book/main',
  区域风采: `/pages/playToolsPKG/seenList/main?areaCode=${PROVINCE_CODE}`,
  找课程: '/pages/searchPKG/course/main',
  找文化: '/pages/searchPKG/browse/main?dataType=culture',
  文旅资讯: '/pages/searchPKG/browse/main?dataType=news',
  革命文物: '/pages/searchPKG/around/main?dataType=revolution',
  找视频: '/pages/searchPKG/playback/main?dataType=video',
  全景: '/pages/searchPKG/playback/main?dataType=media&allMedia=0',
  流媒体: '/pages/searchPKG/playback/main?dataType=media&allMedia=1',
  周边: '/pages/playToolsPKG/around/main',
  交通: '/pages/playToolsPKG/trip/main',
  停车场: '/pages/playToolsPKG/park/main',
  卫生间: '/pages/playToolsPKG/wsj/main',
  出入口: '/pages/playToolsPKG/exit/main',
  购物: '/pages/playToolsPKG/gw/main',
  娱乐: '/pages/playToolsPKG/ylcs/main',
  旅行社: '/pages/playToolsPKG/lxs/main',
  扫码支付: '/pages/myPKG/scanPay/index/main',
  扫码订单: '/pages/myPKG/scanPay/order/main',
  检票核销: '/pages/checkedPKG/login/main',
  我的拼团: '/pages/myPKG/order/group',
  亲子攻略: guideClass('亲子'),
  摄影攻略: guideClass('摄影'),
  文旅头条: '/pages/playToolsPKG/dynamic/main',
  全部分类: '/pages/shopPKG/shopMenu/main?pageType=shop&indexA=0',
  门票商城: '/pages/shopPKG/mp/main',
  热销好物: '/pages/shopPKG/hotGoods/main',
  超值套餐: '/pages/shopPKG/productGroup/main',
  活动日历: '/pages/indexPKG/festivalActivities/main',
  问答游戏: '/pages/indexPKG/qa/index',
  找导游: '/pages/servicePKG/guideMore/main',
  商户入驻: '/pages/shopPKG/shopSettled/main',
  酒店收藏: '/pages/hotelPKG/favorites/index',
  我的抽奖: '/pages/luckyWheel/main',
  优惠码: '/pages/couponPKG/couponPackage/main',
  尝鲜券: `/pages/couponPKG/promoCode/main?id=${promos.byLink.cardCouponId}`,
  优惠商品: `/pages/couponPKG/couponPackage/coupon-goods?id=${promos.byLink.cardCouponId}`,
  海岸线: `/pages/indexPKG/scenicSpots/main?id=${seaLine.id}`,
  餐厅订座: 'pages/home/index?appid=wx0000000000000001',
}
export type AppPage = keyof typeof pages

const FIRST_ID = 71101
const names = Object.keys(pages) as AppPage[]

export const pageJump = (name: AppPage): Jump => ({
  type: 'applet_path',
  sourceId: String(FIRST_ID + names.indexOf(name)),
  sourceName: name,
})

/** The path behind the id of such a jump. */
export const pathOf = (id: string): string | undefined => {
  const name = names[Number(id) - FIRST_ID]
  return name && pages[name]
}
