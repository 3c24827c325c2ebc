import { bool, eitherKeys, id, model, number } from '@/toolkit/model';

/** What a card of a template can be worth. Amounts are in fen. */
export class PhysicalCardDenominationModel extends model(
  'PhysicalCardDenominationModel',
  eitherKeys({
    id: id.required,
    iteamId: id.required,
    skuId: id.required,
    originalPrice: number.required,
    salePrice: number.required,
    /** Of a template's first one: the card belongs to that template. */
    select: bool.or(false),
  }),
) {
  /** Null for what cannot be read. */
  static fromDynamicJson(json: unknown): PhysicalCardDenominationModel | null {
    try {
      return PhysicalCardDenominationModel.fromJson(json);
    } catch {
      return null;
    }
  }
}
