import { expect, test } from 'vitest'
import { parseJson } from '@/platform/query'
import type { SettleInApplication } from './api'
import {
  assembled,
  blankApplication,
  objectionTo,
  type Photos,
  photoKinds,
  photoNames,
  reopened,
  storedPhotos,
} from './application'

const formWith = (fields: Partial<SettleInApplication> = {}) => ({
  ...blankApplication(),
  industryType: ['图书报刊'],
  industryTypeString: '图书报刊',
  ...fields,
})
const sent = (...urls: string[]) => ({ urls, entries: urls, objection: false as const })
const stuck = (objection: string) => ({ urls: [], entries: [''], objection })
const photosWith = (more: Partial<Photos> = {}) =>
  ({
    ...Object.fromEntries(
      photoNames.map((name) => [name, photoKinds[name].required ? sent(name) : sent()]),
    ),
    ...more,
  }) as Photos

test.each<[string[], Partial<SettleInApplication>, Partial<Photos>]>([
  [[], {}, {}],
  [['industryType', '请填写企业行业分类'], { industryTypeString: '' }, { credentials: sent() }],
  [[], { industryTypeString: '', merchantTypeList: ['酒店'] }, {}],
  [
    ['legalIdPicBack', '请上传法人身份证反面照片'],
    {},
    { legalIdPicBack: sent(), credentials: sent() },
  ],
  [['otherPics', '图片上传中'], {}, { otherPics: stuck('图片上传中') }],
  [['图书报刊', '上传失败'], {}, { 图书报刊: stuck('上传失败') }],
  [[], {}, { 艺术培训: stuck('上传失败') }],
])('the objection is %j for %j and %j', (objection, fields, photos) => {
  const found = objectionTo(formWith(fields), photosWith(photos))
  expect(Object.values(found ?? {})).toEqual(objection)
})

test('a seller sends the licences of the chosen industries only', () => {
  const form = formWith({ merchantTypeList: ['商户', '景区'] })
  expect(assembled(form, photosWith({ 图书报刊: sent('a'), 艺术培训: sent('b') }))).toMatchObject({
    merchantType: '商户,景区',
    credentials: 'credentials',
    industryQualificationPics: { 图书报刊: ['a'], 艺术培训: [], 旅行社线路: [], 影视音像: [] },
  })
})

test('a hotel names no industry, and stored pictures that were deleted are not sent again', () => {
  const form = formWith({
    merchantTypeList: ['酒店'],
    otherPics: ['award'],
    merchantContractImg: 'contract',
    industryQualificationPics: { 图书报刊: ['kept', 'deleted'] },
  })
  expect(assembled(form, photosWith({ 图书报刊: sent('kept') }))).toMatchObject({
    industryType: [],
    otherPics: [],
    merchantContractImg: '',
    industryQualificationPics: { 图书报刊: ['kept'] },
  })
})

test('a stored application gets the names of its codes, also where the service answers null', () => {
  const stored = parseJson<object>(
    '{"companyType":"02","areaCode":"22","merchantType":"酒店,景区","industryType":null}',
  )
  const choices = {
    industries: [],
    companyTypes: [{ text: '合伙企业', value: '02' }],
    areas: [
      { text: '甲市', value: '1' },
      { text: '乙市', value: '2', children: [{ text: '东区', value: '22' }] },
    ],
  }
  expect(reopened(stored ?? {}, choices)).toMatchObject({
    companyTypeString: '合伙企业',
    areaCodeString: '乙市 东区',
    merchantTypeList: ['酒店', '景区'],
    industryType: [],
  })
})

test('an empty address among the stored photos is none', () => {
  expect(storedPhotos('otherPics', formWith({ otherPics: ['', 'a'] }))).toEqual(['a'])
})
