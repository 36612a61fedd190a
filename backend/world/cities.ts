import type { AreaInfo } from '../../src/types/city'

/** The whole province, as an area of its own. */
export const PROVINCE_CODE = '370000000000'

type CitySeed = [name: string, latitude: number, longitude: number, tags: string[]]

// Around the position that the app assumes where the phone gives none.
const seeds: CitySeed[] = [
  ['澜川市', 36.067, 120.383, ['山海之城', '啤酒花节', '老街骑楼']],
  ['汐屿市', 35.42, 119.55, ['海岛渔村', '赶海', '灯塔']],
  ['云岫市', 36.81, 119.02, ['云海日出', '古寺', '温泉']],
  ['墨溪市', 36.66, 117.92, ['水墨古镇', '砚台', '竹海']],
  ['鹤汀市', 37.43, 118.61, ['湿地候鸟', '芦苇荡', '河鲜']],
  ['棠湖市', 35.11, 118.34, ['万亩海棠', '环湖骑行', '湖鲜']],
  ['霁岭市', 37.21, 121.22, ['滑雪', '雾凇', '林场小火车']],
  ['雁回市', 36.19, 117.12, ['峡谷栈道', '古道驿站', '石头村']],
  ['桂渡市', 35.41, 116.58, ['千年渡口', '桂花酿', '夜游']],
  ['星浦市', 37.52, 120.74, ['观星营地', '葡萄酒庄', '沙滩']],
  ['砚屏市', 36.45, 115.98, ['陶瓷', '非遗工坊', '大运河']],
  ['松澜市', 37.13, 122.08, ['海上日出', '天鹅湖', '海草房']],
]

export const cities: (AreaInfo & { scene: string })[] = seeds.map(
  ([name, latitude, longitude, tags], index) => ({
    areaCode: `37${String(index + 1).padStart(2, '0')}00000000`,
    id: String(1001 + index),
    name,
    latitude,
    longitude,
    tags,
    areaType: 2,
    show: true,
    srcId: '',
    type: '',
    coverUrl: '',
    scene: '',
  }),
)

export const cityOf = (areaCode: unknown) => cities.find((city) => city.areaCode === areaCode)
