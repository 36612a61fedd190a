import type { AreaNode } from '../../src/subjects/cities/api'
import { cities, PROVINCE_CODE, PROVINCE_NAME } from './cities'

const area = (code: string, name: string, child?: AreaNode[]): AreaNode => ({
  data: { code: code.padEnd(12, '0'), name },
  child,
})

/** The cities of the province with their districts. */
export const homeAreas = cities.map(({ areaCode, name, districts }) =>
  area(
    areaCode,
    name,
    districts.map((district, index) => area(`${areaCode.slice(0, 4)}0${index + 1}`, district)),
  ),
)

export const country = [
  area(PROVINCE_CODE, PROVINCE_NAME, homeAreas),
  area('91', '北麓省', [
    area('9101', '朔风市', [area('910101', '长亭区')]),
    area('9102', '白桦市'),
  ]),
  area('92', '南浔省', [area('9201', '荔湾市', [area('920101', '蕉雨区')])]),
]
