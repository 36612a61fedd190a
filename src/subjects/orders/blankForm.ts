import { addDays } from '@/utils/time'

/** What the service expects also of an order that is not of a single product. */
export const blankForm = (today: string) => ({
  productId: '',
  saleMerchantId: '',
  businessTypeId: '',
  skuId: null,
  quantity: 1,
  orderPersonList: [],
  remark: '',
  periodId: '',
  periodStartTime: '',
  periodEndTime: '',
  fromArea: '',
  fromAreaName: '',
  purchaserCardNo: '',
  couponId: null,
  usePointFlag: false,
  usePoint: 0,
  useStartTime: `${today} 00:00:00`,
  useEndTime: `${addDays(today, 1)} 00:00:00`,
  useTime: today,
})
