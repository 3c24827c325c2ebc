import type { DepositGoodsItems } from './model/deposit_list_goods';

export const getNoEmptyTxt = (text: string | null | undefined) => text || '-';

export const surplusText = ({ surplusQuantity, unit }: DepositGoodsItems) =>
  `可取数量：${getNoEmptyTxt(surplusQuantity)}${unit ?? ''}`;

/** Null where the shop doesn't tell what is for sale. */
export const saleStockText = ({ availableStockQuantity }: DepositGoodsItems) =>
  availableStockQuantity === null ? null : `可售库存：${getNoEmptyTxt(availableStockQuantity)}`;
