import { lengthOf } from '@/utils/validate'
import type { CreatorApplication } from './api'

/** What the second step asks for. */
export type AccountForm = Pick<
  CreatorApplication,
  'nickname' | 'introduction' | 'headImg' | 'sampleImg'
>

/** What the third step asks for. */
export interface PersonForm extends Pick<CreatorApplication, 'fullName' | 'email'> {
  region: string
  detailAddress: string
}

export function checkAccount({ nickname, introduction, headImg, sampleImg }: AccountForm) {
  if (!nickname) return '请填写账号名称'
  if (lengthOf(nickname.trim()) < 2) return '账号名称长度为2-24个字符'
  if (!introduction) return '请填写账号介绍'
  if (!headImg) return '请上传账号头像'
  if (!sampleImg) return '请上传其他平台等级认证'
}

export function checkPerson({ fullName, email, region, detailAddress }: PersonForm) {
  if (!fullName) return '请填写姓名'
  if (lengthOf(fullName.trim()) < 2) return '姓名长度为2-24个字符'
  if (!email) return '请填写电子邮箱'
  if (!region) return '请选择所在地区'
  if (!detailAddress) return '请填写详细地址'
}
