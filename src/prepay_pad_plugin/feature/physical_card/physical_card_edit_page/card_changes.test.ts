/*
 * Checks the functions that change the card of a sale, and the faults that keep it from being
 * sold. They need neither page nor server: a card goes in, and a changed one comes out, in some
 * cases with a warning. Typed texts are in yuan but the amounts of a card in fen, so the limit of
 * 50,000 yuan appears as 5,000,000.
 */
import { expect, it } from 'vitest';
import { PhysicalCardDenominationModel } from '../model/physical_card_denomination_model';
import { PhysicalCardModel } from '../model/physical_card_model';
import { PhysicalCardTemplateModel } from '../model/physical_card_template_model';
import { PurchaseItemResponse } from '../model/purchase_response';
import { handleCardTemplateChange, withAmount, withFoundTemplate } from './card_changes';
import { faultIn } from './is_valid_data';

// The three numbers are principal, free gold and denomination. It is the typed amount that gives
// way: 40,000 yuan beside 11,000 is cut to 39,000. The warning names that amount if it is over the
// limit by itself, otherwise the denomination. In the last row the other amount already exceeds
// the limit, so the typed one becomes 0 rather than negative.
it.each([
  { typed: 'singlePrincipal', text: '19.99', other: 1, gives: [1999, 1, 2000] },
  { typed: 'singlePrincipal', text: '', other: 100, gives: [0, 100, 100] },
  { typed: 'singlePrincipal', text: '40000', other: 200_000, gives: [4_000_000, 200_000, 4_200_000] },
  {
    typed: 'singlePrincipal',
    text: '60000',
    other: 0,
    gives: [5_000_000, 0, 5_000_000],
    warning: '单张本金不能超过5万元',
  },
  {
    typed: 'singlePrincipal',
    text: '40000',
    other: 1_100_000,
    gives: [3_900_000, 1_100_000, 5_000_000],
    warning: '实际面额不能超过5万元',
  },
  {
    typed: 'singleFreeGold',
    text: '50001',
    other: 6_000_000,
    gives: [6_000_000, 0, 5_000_000],
    warning: '单张赠送金不能超过5万元',
  },
] as const)('takes "$text" as $typed beside $other', (row) => {
  const beside = row.typed === 'singlePrincipal' ? 'singleFreeGold' : 'singlePrincipal';
  const [card, warning] = withAmount(new PhysicalCardModel({ [beside]: row.other }), row.typed, row.text);
  expect([card.singlePrincipal, card.singleFreeGold, card.singleDenomination]).toEqual(row.gives);
  expect(warning).toBe('warning' in row ? row.warning : undefined);
});

const worth = (originalPrice: number, salePrice: number) =>
  new PhysicalCardDenominationModel({ id: 1, iteamId: 1, skuId: 1, originalPrice, salePrice, select: true });
const template = (tagId: number | null, price = worth(10_000, 9000)) =>
  new PhysicalCardTemplateModel({ templateName: '卡', templateNo: 'T', tagId, productInfos: [price] });

it('fills in the amounts of a template, and its customer unless one was chosen', () => {
  const first = handleCardTemplateChange(new PhysicalCardModel(), template(7));
  expect(first).toMatchObject({ singlePrincipal: 9000, singleFreeGold: 1000, singleDenomination: 10_000 });
  expect(first.itemResponse?.tagId).toBe(7);
  // A template without a customer also removes the one that the template before it brought.
  expect(handleCardTemplateChange(first, template(null)).itemResponse).toBeNull();

  const own = new PhysicalCardModel({
    itemResponse: new PurchaseItemResponse({ tagId: 9 }),
    isCustomClick: true,
  });
  // Here the card costs more than it is worth: 10,000 less 12,000 is held at 0 free gold.
  const dear = handleCardTemplateChange(own, template(7, worth(10_000, 12_000)));
  expect(dear).toMatchObject({ singlePrincipal: 12_000, singleFreeGold: 0, singleDenomination: 10_000 });
  expect(dear.itemResponse?.tagId).toBe(9);
});

it('keeps amounts that were typed before the template came, and says when one is cut', () => {
  // 49,995 and 5 yuan reach the limit exactly, so neither is cut when the template comes. With the
  // principal alone, the template's 1000 fen of free gold stand beside it, and 4,999,500 is cut to
  // 4,999,000.
  const [principal] = withAmount(new PhysicalCardModel(), 'singlePrincipal', '49995');
  const [both] = withAmount(principal, 'singleFreeGold', '5');
  const [card, warning] = withFoundTemplate(both, template(7));
  expect(card).toMatchObject({
    singlePrincipal: 4_999_500,
    singleFreeGold: 500,
    singleDenomination: 5_000_000,
  });
  expect(warning).toBeUndefined();
  expect(withFoundTemplate(principal, template(7))).toMatchObject([
    { singlePrincipal: 4_999_000, singleFreeGold: 1000 },
    '实际面额不能超过5万元',
  ]);
});

/**
 * A sale without faults, right at the limit of 200 cards, as the count is in thousandths. Each row
 * below changes one thing at most, so the fault found must come from that.
 */
const sound = {
  startCardNumber: '1',
  count: 200_000,
  templateModel: template(7),
  denominationModel: worth(1, 1),
  singlePrincipal: 1,
};

it.each([
  [{}, null],
  [{ startCardNumber: '' }, '卡号不能为空'],
  [{ startCardNumber: '1'.repeat(19) }, '检测到卡号异常，卡号需小于等于18位'],
  [{ count: 0 }, '销售数量不能为0'],
  [{ count: 201_000 }, '每次销售最多200张卡，超出上限，请检查销售数量'],
  [{ templateModel: null }, '请先选择卡模版'],
  [{ denominationModel: null }, '请先选择初始面额'],
  [{ singlePrincipal: 0 }, '单张本金需大于0元'],
])('finds in a sale with %j: %s', (change, fault) => {
  const found = faultIn(new PhysicalCardModel({ ...sound, ...change }));
  // A fault carries its text as a toast or as an alert, and a sale without one gives null.
  expect(found && (found.toast ?? found.alert)).toBe(fault);
});
