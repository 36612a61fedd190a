/**
 * The way to every screen. A line is `taps → route`, and starts on the screen of the line under
 * which it is indented; the others start on the home tab, as the gold member unless a number or
 * "guest" stands in front. A screen that takes the place of another comes last among its siblings.
 *
 * A tap is the name of a button, or `role:name`, if need be `in` a named part of the screen; "…"
 * stands for any text, and `field=text` types. An `article:` is a card with that text, which is
 * scrolled to.
 * Routes lack their "/pages/" and their "/main".
 */
const table = `
澜川市… › 天气详情 → indexPKG/weathDetail
景区/攻略/酒店/商品 → indexPKG/globalSearch
  鲸歌崖 → indexPKG/globalSearch/search
鲸歌崖 → scenicPKG/detail
  播放视频 → indexPKG/videoPlay
  开放时间… → scenicPKG/detailMore
  查看全部 → indexPKG/spotVideos
  直播 → scenicPKG/live
    tab:活动直播 › …崖上日出音乐会… → scenicPKG/liveNull
  查看全部 in 璀璨文化 → indexPKG/spotCultures
    …骑楼上的百年灯火… → indexPKG/scenicCulture
  听涛台… → h5PKG/h5Map
    frame:到这里去 → h5PKG/h5Map/transfer
鲸歌崖 → scenicPKG/detail
  名片 → scenic
    公告… → indexPKG/notice
    商城 → scenicPKG/shop
      …搜索… → shopPKG/shopSearch
      我的 → scenicPKG/my
发现 → find
详情 → place
  住宿 → diyPKG/diy1
  美食 → diyPKG/diy2
  福利 → diyPKG/diy3
  路线 → diyPKG/diy4
  …天亮以前… → diyPKG/diy0
    拆盲盒 → myPKG/order/box-pay

景区 → diyPKG/diy1
  找景区 → searchPKG/scenic
  热门景区 → scenicPKG/hot
  为你推荐 → scenicPKG/recommend
  崖边酒店 → scenicPKG/hotelList
  帆影渔村 → scenicPKG/detail
    我知道了 › 景区公告 → scenicPKG/noticeDetail
  海岸线 → indexPKG/scenicSpots
  景区预约 → appointmentPKG/appointment
    取消 › 帆影渔村 → appointmentPKG/scenicDetails
      我知道了 › tab:…明天… › 可预约 → appointmentPKG/reserve
美食 → diyPKG/diy1
  品美食 → playToolsPKG/pms
    灯笼蟹黄包 → playToolsPKG/pms/detail
  吃货地图 → playToolsPKG/chdt
    灯下小海鲜 → indexPKG/foodsDetail
  本地活动 → playToolsPKG/activityList
  推荐专区 → indexPKG/recommended
  餐厅订座 › 确认跳转 → indexPKG/transfer
住宿 → diyPKG/diy1
  酒店收藏 → hotelPKG/favorites/index
  订酒店 → hotelPKG/home
    …当前位置 → hotelPKG/city
    关键字/位置/酒店名 → hotelPKG/keyword/index
      更多 → hotelPKG/keyword/list
    搜索 → hotelPKG/search
      鲸歌崖海景酒店 → hotelPKG/hotelDetail
        查看图片… → hotelPKG/hotelDetail/hotelImg
        设施/详情 → hotelPKG/hotelDetail/facilityDetails
        …雅致大床房… › …在线订… → hotelPKG/order/confirm
住宿 → diyPKG/diy1
  酒店订单 → hotelPKG/order/list
    观澜大酒店… → hotelPKG/order/detail
      申请退款 → hotelPKG/order/refund
    去评价 → hotelPKG/order/order-rate
活动 → diyPKG/diy1
  活动日历 → indexPKG/festivalActivities
    …澜川鲜啤节… → indexPKG/festivalActivities/detail
      报名 → indexPKG/festivalActivities/signUp
  问答游戏 → indexPKG/qa/index
    排行榜 → indexPKG/qa/rank
    开始游戏 → indexPKG/qa/level
活动 → diyPKG/diy1
  打卡 → playToolsPKG/jddk
    打卡记录 → playToolsPKG/jddkHistory
  找导游 → servicePKG/guideMore
    陆听潮… → servicePKG/guideDetails
攻略 → diyPKG/diy1
  攻略 → indexPKG/strategy
    搜攻略 → indexPKG/search
  亲子攻略 → indexPKG/strategyList
  文旅头条 → playToolsPKG/dynamic
    百灯巷修旧如旧… → playToolsPKG/dynamicDetail
  …鲸歌崖日出，我替你踩好了点… → indexPKG/strategyDetail
非遗 → diyPKG/diy1
  非遗商城 → culturePKG/shop
  非遗名录 → culturePKG/project
    墨溪制砚技艺 → culturePKG/project/detail
    传承人 → culturePKG/celebrity
      石守墨 → culturePKG/celebrity/detail
      非遗资讯 → culturePKG/news
  云课 → coursePKG/home
    拉坯：和泥巴谈谈 → coursePKG/detail
  电子书 → indexPKG/e-book
    沿着海岸走 → indexPKG/e-book/detail
非遗 → diyPKG/diy1
  城市文化 → indexPKG/culture
  区域风采 → playToolsPKG/seenList
    …区 → playToolsPKG/seenDetail
  找课程 → searchPKG/course
  找文化 → searchPKG/browse
    骑楼上的百年灯火 → indexPKG/cultureDetail
  革命文物 → searchPKG/around
逛逛 → diyPKG/diy1
  购物 → playToolsPKG/gw
    article:观澜里购物中心 → indexPKG/shopingDetail
  娱乐 → playToolsPKG/ylcs
    article:百灯夜场剧社 → indexPKG/recreationDetail
  乡村 → playToolsPKG/xcy
    article:望海茶园 → playToolsPKG/xcyDetail
  旅行社 → playToolsPKG/lxs
    article:澜川山海国旅 → indexPKG/travelDetail
  周边 → playToolsPKG/around
出行 → diyPKG/diy1
  交通 → playToolsPKG/trip
    article:观澜路 → indexPKG/trafficDetail
  停车场 → playToolsPKG/park
    article:鲸歌崖停车场 → indexPKG/commonDetail
  卫生间 → playToolsPKG/wsj
    article:公共卫生间 → indexPKG/shithouseDetail
  出入口 → playToolsPKG/exit
  景区 → playToolsPKG/jq
影像 → diyPKG/diy1
  找视频 → searchPKG/playback
  鲸歌崖实时画面 → scenicPKG/liveDetail
  跟着船老大出海 → scenicPKG/cloudLive
  灯塔三百六十度 → indexPKG/webView
  银河从帐篷顶上流过 → indexPKG/videoDetail
详情 → place
  路线 → diyPKG/diy1
    自驾 → playToolsPKG/jplx
    沿途相册 → indexPKG/album
    山海七日大环线 → playToolsPKG/jplxDetails
    澜川一日… → linesPKG/linesDetail
      查看路线地图 → linesPKG/linesDetail/linesMap
    主题路线 → linesPKG/themeRoute
      …窑火与运河… → linesPKG/detail
        导航 → linesPKG/travelMap
        商城 → linesPKG/shop
          我的 → linesPKG/my
    定制游 → playToolsPKG/dzy
      创建定制游 › 墨溪市 › 2天 › 生成定制游 → playToolsPKG/dzyDetail
详情 → place
  福利 → diyPKG/diy1
    尝鲜券 → couponPKG/promoCode
    优惠商品 → couponPKG/couponPackage/coupon-goods
    优惠码 → couponPKG/couponPackage
    我的抽奖 → luckyWheel
    …转盘… → luckyWheel/detail
    …文旅消费券… → couponPKG/coupon
      我的券包 → couponPKG/cpList
      …开抢… → couponPKG/cpRob
        详细规则 → couponPKG/cpRule
    领券 → couponPKG/couponCenter
      …山海惠民季… → couponPKG/couponCenterDetail
        领券须知 → couponPKG/couponNotice
        请输入店铺名称 → couponPKG/couponCenterShop
      …到澜川，打卡领券… → couponPKG/couponCenterDetail
        …点击去打卡 → couponPKG/couponCenterMap

商城 → shop
  全部分类 → shopPKG/shopMenu
  门票商城 → shopPKG/mp
  热销好物 → shopPKG/hotGoods
  超值套餐 → shopPKG/productGroup
    海岛一餐一味套餐 → shopPKG/shopDetail/group
      立即购买 → myPKG/order/group-pay
  商户入驻 → shopPKG/shopSettled
    申请记录 → shopPKG/record
    《…》 → shopPKG/article
商城 → shop
  啤酒花手工皂（两块装） → shopPKG/shopDetail
    店铺 → shopPKG/storeDetail
      百灯巷老铺… → shopPKG/storeIntro
    加入购物车 › 购物车… → shopPKG/shoppingCart
      checkbox:全选 › 去结算… → myPKG/order/cart-pay
    立即购买 → myPKG/order/order-pay
      radio:…余额… › 提交订单 → myPKG/order/pay-success

社区 → ugcPKG/main/index
  …浪打上来的时候… → ugcPKG/shortVideo
    #… → indexPKG/topic
  阿澜爱看海 → ugcPKG/my/index
13800000001: 社区 → ugcPKG/main/index
  我的… › 编辑资料 → ugcPKG/main/edit
    名字… → ugcPKG/main/edit-info
13800000001: 我的 → my
  …粉丝 → ugcPKG/main/subscribe
  消息 → myPKG/notice
  我的创作 → myPKG/myCreate
    tab:审核通过 › …松风寺后山… → indexPKG/strategyDetail
      我知道了 › 编辑 → myPKG/create
        关闭 in 新锐创作者 › 选择话题… → myPKG/label
        图片标记… → myPKG/create/image-markers
          图片1… › 下一步 › 搜索地点=鲸歌崖 › radio:鲸歌崖… › 确定 → myPKG/create/image-edit
13800000001: 我的 → my
  我的创作 → myPKG/myCreate
    tab:未通过 › …金桂山下的民宿… → indexPKG/strategyDetail
      查看原因 → myPKG/notice/show-reason
        …可点此进行申诉… → myPKG/notice/apply
    tab:评论 › tab:审核通过 › …船过第三座桥… → myPKG/commentDetail
发布 → myPKG/create
  申请Mirevo号 → myPKG/apply/apply

13800000005: 我的 → my
  设置 → myPKG/settings
    检查更新… → version/index
guest: 我的 → my
  …登录… → indexPKG/login
我的 → my
  我的订单 → myPKG/order
    立即使用 → myPKG/order/detail
    查看物流 → myPKG/order/logistics
    去评价 → myPKG/order/order-rate
    退款 › 确定 → myPKG/order/refund
      提交 › 确定 → myPKG/order/refund-detail
我的 → my
  我的订单 → myPKG/order
    立即支付 › 确认跳转 → pay
我的 → my
  我的订单 → myPKG/order
    article:元宵兔子灯 → myPKG/order/old-order-detail
    article:头采春茶 → myPKG/order/old-order-stay
我的 → my
  我的券包 → couponPKG/myCpList
    …金卡满减券… → couponPKG/myCpList/detail
  积分商城 → myPKG/integral/shop
  我的拼团 → myPKG/order/group
  扫码订单 → myPKG/scanPay/order
    …老周海味行… → myPKG/scanPay/orderDetail
  常用联系人 → myPKG/contacts
    添加常用联系人 → myPKG/contacts/addContacts
  收货地址 → myPKG/contacts
    添加收货地址 → myPKG/contacts/addAddr
  活动报名 → myPKG/signUpList
  AI助手 → myPKG/chatflow
  合作入驻 → myPKG/cooperation
  我的预约 → appointmentPKG/list
    帆影渔村 → appointmentPKG/particulars
我的 → my
  …金卡… → myPKG/memberCenter
    关闭 in 初见山海 › 关闭 in 行路千里 › 等级规则 → myPKG/memberRule
      商城会员等级说明… → myPKG/level
    积分/经验值明细 → myPKG/memberRecord
    勋章简介 → myPKG/medal
    …去完善… → myPKG/memberInfo
    我的余额… → myPKG/recharge
      余额明细 → myPKG/recharge/detail-list
    我的亲属卡… → myPKG/familyCard
      …¥… → myPKG/familyCardD
      赠卡给亲友 → myPKG/familyCardG
        请输入电话号码搜索小程序用户=13800000001 › …0001… → myPKG/familyCardGD
我的 → my
  在线投诉 → servicePKG/complaint
    …上传资料投诉… → servicePKG/complaintIndex
      我要投诉… → servicePKG/complaintTo
      进度查询… → servicePKG/complaintMore
        …沙滩租赁点… → servicePKG/complaintDetails
  一键救援 → servicePKG/rescue
    查看附近的医院和派出所 → servicePKG/rescueMap
  意见反馈 → myPKG/feedback
    我的反馈… → myPKG/myFeedback
    我要反馈 → myPKG/writeFeedback
我的 → my
  设置 → myPKG/settings
    修改昵称… → myPKG/setUserProfile
    账号注销… → myPKG/logout
    服务协议… → article
  扫码支付 › 同意 › 去设置 → myPKG/openSetting
  检票核销 → checkedPKG/login
    请输入账号=gate › 请输入密码=123456 › 登录 → checkedPKG/homePage
      …姓名：… → checkedPKG/checkDetail
      核销时间… → checkedPKG/timeScreen
`

export interface Way {
  /** Who is logged in, where it starts on the home tab. */
  user?: string
  taps: string[]
  route: string
  onward: Way[]
}

export const nameOf = (route: string) => route.replace(/^\/pages\/|\/main$/g, '')

export const ways: Way[] = []

const levels = [ways]
for (const line of table.split('\n').filter(Boolean)) {
  const [, indent, user = '13800000002', taps, route] =
    line.match(/^( *)(?:(\d+|guest): )?(.+) → (\S+)$/) ?? []
  const way = {
    user: user === 'guest' ? undefined : user,
    taps: taps.split(' › '),
    route,
    onward: [],
  }
  levels[indent.length / 2].push(way)
  levels[indent.length / 2 + 1] = way.onward
}
