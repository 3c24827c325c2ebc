/*
 * Answers the server calls of a prepaid card sale: finding free card numbers, listing templates,
 * checking a range of cards, and finding or adding the customers they are sold to. A card belongs
 * to a batch by its length and number, and the batch leads to its template. Whether a card is free
 * is read from the till's cart, so the answers change as the cart does. Checking a range puts
 * nothing into the cart.
 */
import { setting } from '../../host/settings';
import { type Params, pageOf, records, refuse, serverApis } from '../shop';
import { cart } from './cart';

const fundsEditable = setting({
  name: 'prepayFundsEditable',
  domain: '储值卡',
  title: '售卡时可修改金额',
  initial: true,
});

/**
 * A null customerId means that the cards are made for nobody in particular; otherwise it is the id
 * of a purchase customer.
 */
interface CardTemplate {
  id: number;
  name: string;
  /** Whom the cards are made for. */
  customerId: number | null;
  /** In fen: face value and price. */
  prices: readonly (readonly [originalPrice: number, salePrice: number])[];
}

const cardTemplates = records<CardTemplate>('card_templates', () => [
  {
    id: 1,
    name: '湖滨物业福利卡',
    customerId: 501,
    prices: [
      [10000, 9000],
      [20000, 18000],
    ],
  },
  {
    id: 2,
    name: '青禾储值卡',
    customerId: null,
    prices: [
      [10000, 10000],
      [50000, 45000],
      [100000, 88000],
    ],
  },
  { id: 3, name: '节日礼品卡', customerId: null, prices: [[30000, 30000]] },
  {
    id: 4,
    name: '员工餐补卡',
    customerId: 502,
    prices: [
      [5000, 4500],
      [10000, 9000],
    ],
  },
  { id: 5, name: '新店开业卡', customerId: null, prices: [[10000, 8000]] },
]);

/** Cards as they came from the printer's: numbers in a row, all of one template. */
const batches = [
  { templateId: 1, digits: 12, from: 1n, to: 1200n },
  { templateId: 2, digits: 12, from: 100001n, to: 100400n },
  { templateId: 3, digits: 12, from: 200001n, to: 200200n },
  { templateId: 4, digits: 16, from: 6000100200300400n, to: 6000100200300499n },
];

const customers = records<{ id: number; name: string }>('purchase_customers', () => [
  { id: 501, name: '湖滨物业' },
  { id: 502, name: '云帆科技' },
  { id: 503, name: '城西小学' },
]);

/**
 * The pattern comes first because BigInt throws on text that is no number, and on a card that is
 * not all digits the answer is undefined.
 */
const batchOf = (cardNo: string) =>
  /^\d+$/.test(cardNo)
    ? batches.find(({ digits, from, to }) => {
        const number = BigInt(cardNo);
        // The length counts as well as the value: '000000000100' is in the first batch, while
        // '100' is in none.
        return cardNo.length === digits && number >= from && number <= to;
      })
    : undefined;

/** A card is free until it is in the cart. */
const isFree = (cardNo: string) =>
  batchOf(cardNo) !== undefined &&
  !cart.value.physicalCards.some(({ allCardNumber }) => allCardNumber.includes(cardNo));

/** Of each batch the one in so many thousands whose number ends so. */
function freeCards(lastFive: string) {
  const all = batches.flatMap(({ digits, from, to }) => {
    // Puts the five digits into the block of 100000 where the batch begins. For '00123' the batch
    // from 100001 gives 100000 + 123 = 100123, which is inside and becomes '000000100123'; the
    // sixteen-digit batch gives a number below its start and drops out. One candidate a batch is
    // enough while no batch reaches into a second block.
    const first = from - (from % 100000n) + BigInt(lastFive);
    return first >= from && first <= to ? [String(first).padStart(digits, '0')] : [];
  });
  return all.filter(isFree);
}

function templateJson({ id, name, customerId, prices }: CardTemplate, isOwn: boolean) {
  const customer = customerId === null ? null : customers.get(customerId);
  // The ids are derived from template and position, so they stay the same from call to call: the
  // second price of template 2 gets 201, 2001 and 20001. Only the first price of the scanned
  // card's own template is selected beforehand.
  return {
    template_name: name,
    template_no: `T${id}`,
    tag_id: customer?.id ?? null,
    tag_name: customer?.name ?? null,
    product_infos: prices.map(([original_price, sale_price], index) => ({
      id: id * 100 + index,
      iteam_id: id * 1000 + index,
      sku_id: id * 10000 + index,
      original_price,
      sale_price,
      select: isOwn && index === 0,
    })),
  };
}

function numbersOf({ card_no_start: start, card_no_end: end, num }: Params): string[] {
  const [first, last] = [start, end].map((number) => (/^\d+$/.test(number) ? BigInt(number) : null));
  // A single card needs no counting, so its number is returned as it stands, even if it is not all
  // digits.
  if (num === 1 && start === end) return [start];
  // Both ends belong to the range: 101 to 103 is 103 - 101 + 1 = 3 cards, and any other num is
  // refused.
  if (first == null || last == null || last - first + 1n !== BigInt(num))
    refuse(400, '截止卡号与销售数量不符');
  // Padding to the length of the first number brings back the leading zeros that BigInt drops;
  // without them isFree would find no batch.
  return Array.from({ length: num }, (_, index) => String(first + BigInt(index)).padStart(start.length, '0'));
}

const customerJson = ({ id, name }: { id: number; name: string }) => ({ tag_id: id, tag_name: name });

export default serverApis({
  'korvex.cardvoucher.entitycardsale.get.getmodifyamountconfig/1.0.0': () => fundsEditable.value,

  'korvex.cardvoucher.retail.entitycard.query.entitycardno/1.0.0': (params) =>
    pageOf(freeCards(params.entity_card_no_last_five), params, (entity_card_no) => ({ entity_card_no })),

  'korvex.retail.cardvoucherbiz.query.buycard/1.0.1': (params) => {
    const own = batchOf(params.card_no)?.templateId;
    // Sorts a copy, as sort would reorder the stored rows themselves. The card's own template
    // moves to the front and the others keep their order; for a card of no batch nothing moves.
    const templates = [...cardTemplates.rows].sort((a, b) => Number(b.id === own) - Number(a.id === own));
    return pageOf(templates, params, (template) => templateJson(template, template.id === own));
  },

  'korvex.retail.carvoucherbiz.verify.buycard/1.0.0': ({ card_no_rang_list: [range] }) => {
    // Written as a negation so that a missing price is refused too, since undefined > 0 is false.
    // A price of 0 is refused, a denomination of 0 is not.
    if (!(range.price > 0) || range.denomination < 0) refuse(400, '金额不正确');
    // Cuts off the T that templateJson puts before the id: 'T2' becomes '2'.
    cardTemplates.get(range.template_no.slice(1));
    const taken = numbersOf(range).filter((cardNo) => !isFree(cardNo));
    // True when every card is free; otherwise the refusal carries the taken numbers as a JSON list
    // in its message.
    return taken.length === 0 || refuse(118703254, JSON.stringify(taken));
  },

  'korvex.cardvoucher.buyCardTagService.query.pageQueryTagByName/1.0.0': (params) =>
    pageOf(
      customers.rows.filter(({ name }) => name.includes(params.tag_name)),
      params,
      customerJson,
    ),

  'korvex.cardvoucher.buyCardTagService.create.createTag/1.0.0': ({ tag_name }) => {
    if (!tag_name) refuse(400, '请输入名称');
    // Only the very same name counts as a duplicate, whereas the search above also finds parts of
    // names.
    if (customers.rows.some(({ name }) => name === tag_name)) refuse(400, '该购卡客户已存在');
    return customerJson(customers.add({ name: tag_name }));
  },
});
