import { eitherKeys, id, model, shownListOf, text } from '@/toolkit/model';
import { PhysicalCardDenominationModel } from './physical_card_denomination_model';

/** A kind of card, with what it can be worth and the customer that it is made for. */
export class PhysicalCardTemplateModel extends model(
  'PhysicalCardTemplateModel',
  eitherKeys({
    templateName: text.required,
    templateNo: text.required,
    tagName: text,
    tagId: id,
    productInfos: shownListOf(() => PhysicalCardDenominationModel),
  }),
) {
  /** Null for what cannot be read. */
  static fromDynamicJson(json: unknown): PhysicalCardTemplateModel | null {
    try {
      return PhysicalCardTemplateModel.fromJson(json);
    } catch {
      return null;
    }
  }
}
