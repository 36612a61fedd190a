/**
 * The `orderBy` of some calls. What their services call these orders is assumed here, and nowhere else.
 * The sample reads it too.
 */
export const sortKeys = {
  /** `SCENIC_API`: the most liked guides first. */
  guides: 'thumbs_up_num desc',
  /** `KVT_API`, `HOTEL_API`: the newest orders first. */
  orders: 'order_time desc',
  hotelOrders: 'order_time desc',
  /** `ADMIN_API`: the latest write-offs first. */
  checks: 'check_time desc',
}
