import { id, model, modelOf, number, shownListOf, snakeKeys, text } from '@/toolkit/model';

export class StoreGoodsInfo extends model('StoreGoodsInfo', snakeKeys({ snapshotId: text })) {}

/** Somebody who has left something of a good in the store. */
export class DepositCustomer extends model(
  'DepositCustomer',
  snakeKeys({
    customerPhone: text,
    customerName: text,
    customerId: id,
    /** What can still be taken out. */
    balance: number,
    storageGoodsInfo: modelOf(() => StoreGoodsInfo),
  }),
) {
  /** The number as this clerk may see it. */
  maskedPhone: string | null = null;
}

export class DepositListPageData extends model('DepositListPageData', {
  items: shownListOf(() => DepositCustomer),
}) {}
