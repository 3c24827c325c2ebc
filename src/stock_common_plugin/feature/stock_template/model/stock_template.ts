import { bool, idOrText, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** The kind of order whose form has columns to choose from. */
export enum StockTemplateBizType {
  purchaseApply = 1008,
  purchaseIn = 21,
  directlyDemandApply = 1003001,
  joinDemandApply = 1003,
}

export enum StockTemplateType {
  display = 0,
  print = 1,
  edit = 2,
}

/** A column that the shop can hide. */
export class StockTemplateItem extends model(
  'StockTemplateItem',
  snakeKeys({
    isHide: bool.required,
    configKey: text.required,
    name: text.required,
    canEdit: bool.or(true),
    id: idOrText.or(-1),
  }),
) {}

export class StockTemplateResponse extends model('StockTemplateResponse', {
  list: listOf(() => StockTemplateItem).required,
  id: idOrText.required,
}) {}
