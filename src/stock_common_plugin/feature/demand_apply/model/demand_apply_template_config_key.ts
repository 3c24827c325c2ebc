import type { StockTemplateItem } from '../../stock_template/model/stock_template';

/** The columns of an application that a shop can hide. Quantity, unit and stock are always there. */
export enum DemandApplyTemplateKey {
  /** "门店可用库存" */
  saleStock = 'saleStockNumStr',
  /** "零售小计" */
  salePriceAmount = 'salePriceAmountStr',
  /** "总部可配库存" */
  allocatableStock = 'allocatableStockNumStr',
  /** "7日日均销量" */
  avgAmountSeven = 'avgAmountSevenStr',
  /** "15日日均销量" */
  avgAmountFifteen = 'avgAmountFifteenStr',
  /** "近30天日均销量" */
  avgAmountThirty = 'avgAmountThirtyStr',
  /** "近7日总销量" */
  sevenSum = 'sevenSumStr',
  /** "近15日总销量" */
  fifteenSum = 'fifteenSumStr',
  /** "配销价" */
  deliveryPrice = 'withTaxCheckedDeliveryPriceStr',
  /** "配销小计" */
  deliveryAmount = 'withTaxDeliveryAmountStr',
  /** "毛利率" */
  grossProfitRate = 'grossProfitRateStr',
}

export const DemandApplyTemplateConfig = {
  /** Whether the shop has chosen to see a column. */
  isEditTempOpen: (columns: readonly StockTemplateItem[], key: DemandApplyTemplateKey) =>
    columns.some(({ configKey, isHide }) => configKey === key && !isHide),
};
