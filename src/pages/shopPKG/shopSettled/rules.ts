import type { FieldProps, FieldRule } from 'vant'
import { isIdCard, isMobile } from '@/utils/validate'

export const rules: Record<
  'filled' | 'chosen' | 'ticked' | 'idCard' | 'creditCode' | 'phone',
  FieldRule[]
> = {
  filled: [{ validator: (text: string) => text.trim() !== '', message: '请填写' }],
  chosen: [{ required: true, message: '请选择', trigger: 'onSubmit' }],
  ticked: [{ required: true, message: '请至少勾选一项', trigger: 'onSubmit' }],
  idCard: [{ validator: isIdCard, message: '请输入正确的身份证号' }],
  creditCode: [{ pattern: /^[a-z\d]{18}$/i, message: '请输入正确的信用代码' }],
  phone: [{ validator: isMobile, message: '请输入正确的手机号' }],
}

/** A field that is as high as its text. */
export const wrapping: Partial<FieldProps> = { type: 'textarea', rows: 1, autosize: true }
