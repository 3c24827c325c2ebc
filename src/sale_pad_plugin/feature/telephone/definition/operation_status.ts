/** What a clerk can do for a caller: how the host knows it, and how the clerk does. */
export const OperationStatus = {
  REGISTER_MEMBER: { key: 'registerMember', text: '注册会员' },
  NEW_BOOKING: { key: 'newBooking', text: '新建预订' },
  REVIEWED: { key: 'reviewed', text: '去审核' },
  LOOK_BOOKING: { key: 'lookBooking', text: '查看预订' },
} as const;
export type OperationStatus = (typeof OperationStatus)[keyof typeof OperationStatus];
