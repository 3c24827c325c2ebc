/*
 * Describes a page of deposit records. Title and sign both follow from the operate type, so they
 * can't contradict each other.
 */
import { int, model, modelOf, shownListOf, snakeKeys, text } from '@/toolkit/model';

class DepositRecordGoodsInfo extends model('DepositRecordGoodsInfo', { unit: text }) {}
class DepositRecordAdminInfo extends model('DepositRecordAdminInfo', snakeKeys({ adminName: text })) {}

const TAKEN_OUT = 1;

/** Something that was brought, or taken out. */
export class DepositRecordItem extends model(
  'DepositRecordItem',
  snakeKeys({
    adminInfo: modelOf(() => DepositRecordAdminInfo),
    storageGoodsInfo: modelOf(() => DepositRecordGoodsInfo),
    operateNum: text,
    operateType: int,
    operatedAtDesc: text,
    serialNo: text,
  }),
) {
  get title() {
    return this.operateType === TAKEN_OUT ? '取件' : '存件';
  }

  /**
   * A quantity of '3' gives '-3' for type 1 and '+3' for any other type, null included. Without a
   * quantity only the sign is left.
   */
  get operateNumString() {
    return (this.operateType === TAKEN_OUT ? '-' : '+') + (this.operateNum ?? '');
  }
}

export class DepositRecordPageData extends model('DepositRecordPageData', {
  items: shownListOf(() => DepositRecordItem),
}) {}
