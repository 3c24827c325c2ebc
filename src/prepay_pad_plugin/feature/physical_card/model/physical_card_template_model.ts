import { eitherKeys, id, isObject, listOf, model, text } from '@/toolkit/model';
import { PhysicalCardDenominationModel } from './physical_card_denomination_model';

/** A kind of card, with what it can be worth and the customer that it is made for. */
export class PhysicalCardTemplateModel extends model(
  'PhysicalCardTemplateModel',
  eitherKeys({
    templateName: text.required,
    templateNo: text.required,
    tagName: text,
    tagId: id,
    productInfos: listOf(() => PhysicalCardDenominationModel).required,
  }),
) {
  /** Null for what cannot be read; what it can be worth is left out one by one. */
  static fromDynamicJson(json: unknown): PhysicalCardTemplateModel | null {
    if (!isObject(json)) return null;
    const infos = Array.isArray(json.productInfos) ? json.productInfos : [];
    const productInfos = infos.filter(PhysicalCardDenominationModel.fromDynamicJson);
    try {
      return PhysicalCardTemplateModel.fromJson({ ...json, productInfos });
    } catch {
      return null;
    }
  }
}
