import { bool, id, model, snakeKeys, text } from '@/toolkit/model';

/** A customer whom cards are booked to. */
export class PurchaseItemResponse extends model(
  'PurchaseItemResponse',
  snakeKeys({ tagName: text, tagCategoryId: id, tagId: id, isChecked: bool }),
) {
  /** The host wants all keys. */
  override toJson() {
    return super.toJson({ nulls: true });
  }
}
