export interface LossStockReason {
  readonly code: string;
  readonly text: string;
}

/** Why goods are lost, in the order in which clerks are offered them. */
export const lossStockReasons: readonly LossStockReason[] = [
  { code: 'TRY_SAMPLE', text: '试吃试用' },
  { code: 'QUALITY_ISSUE', text: '质量问题' },
  { code: 'CUSTOMER_RETURN', text: '顾客退回' },
  { code: 'EXPIRY_SCRAP', text: '临期报废' },
  { code: 'BENEFIT_GIFT', text: '赠送福利' },
  { code: 'OTHER', text: '其他原因' },
];
