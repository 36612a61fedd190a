/*
 * Expands a compact table of cities into full area records and finds them by code. Codes and ids
 * come from the position in the table, so the order of the rows is part of the data.
 */
import type { AreaInfo } from '../../src/subjects/cities/api'
import { scene } from '../images'
import { image } from './images'

/** The whole province, as an area of its own. */
export const PROVINCE_CODE = '370000000000'
export const PROVINCE_NAME = 'Orvane省'

/**
 * The last three fields are lists in one string, split at single spaces, so no tag, district or
 * street may contain a space.
 */
type CitySeed = [
  name: string,
  latitude: number,
  longitude: number,
  tags: string,
  districts: string,
  streets: string,
]

// The first lies where the app assumes a phone that does not say.
const seeds: CitySeed[] = [
  [
    '澜川市',
    36.067082,
    120.382639,
    '山海之城 啤酒花节 老街骑楼',
    '望海区 百灯区',
    '观澜路 百灯巷 帆影路',
  ],
  ['汐屿市', 35.42, 119.55, '海岛渔村 赶海 灯塔', '渔歌区 汐湾区', '灯塔路 晒网街 退潮巷'],
  ['云岫市', 36.81, 119.02, '云海日出 古寺 温泉', '云门区 听松县', '拾云路 松风街 暖泉巷'],
  ['墨溪市', 36.66, 117.92, '水墨古镇 砚台 竹海', '洗墨区 竹里县', '墨溪街 竹影路 藏书巷'],
  ['鹤汀市', 37.43, 118.61, '湿地候鸟 芦苇荡 河鲜', '白鹤区 苇塘县', '鹤鸣路 苇花街 渔汛路'],
  ['棠湖市', 35.11, 118.34, '万亩海棠 环湖骑行 湖鲜', '棠花区 湖心县', '环湖路 花影街 莲渡巷'],
  ['霁岭市', 37.21, 121.22, '滑雪 雾凇 林场小火车', '初雪区 松涛县', '霁雪路 林场街 炉火巷'],
  ['雁回市', 36.19, 117.12, '峡谷栈道 古道驿站 石头村', '雁归区 石屋县', '古驿路 石板街 雁回巷'],
  ['桂渡市', 35.41, 116.58, '千年渡口 桂花酿 夜游', '金桂区 渡头县', '桂花路 渡口街 酒坊巷'],
  ['星浦市', 37.52, 120.74, '观星营地 葡萄酒庄 沙滩', '银沙区 葡园县', '星河路 酒庄大道 银沙街'],
  ['砚屏市', 36.45, 115.98, '陶瓷 非遗工坊 大运河', '窑火区 河埠县', '窑前街 运河路 青花巷'],
  ['松澜市', 37.13, 122.08, '海上日出 天鹅湖 海草房', '朝晖区 鹅湖县', '迎日路 海草街 天鹅路'],
]

export interface SampleCity extends AreaInfo {
  districts: string[]
  streets: string[]
}

/**
 * The first city gets "37" + "01" + eight zeros, 370100000000, and the id 1001. New cities belong
 * at the end: one inserted earlier would shift the codes and ids of all that follow.
 */
export const cities: SampleCity[] = seeds.map(
  ([name, latitude, longitude, tags, districts, streets], index) => ({
    areaCode: `37${String(index + 1).padStart(2, '0')}00000000`,
    id: String(1001 + index),
    name,
    latitude,
    longitude,
    tags: tags.split(' '),
    areaType: 2,
    show: true,
    srcId: '',
    type: '',
    coverUrl: image(scene('city', name)),
    districts: districts.split(' '),
    streets: streets.split(' '),
  }),
)

/**
 * Accepts anything, so a query's code can be passed unchecked. The province's own code belongs to
 * no city and gives undefined.
 */
export const cityOf = (areaCode: unknown) => cities.find((city) => city.areaCode === areaCode)
