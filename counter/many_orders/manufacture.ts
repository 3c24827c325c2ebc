/*
 * Offers two ways to make plates of fruit: at once, or as a plan that is later made in part or
 * voided. Both go through `create`, which works out the materials, sends the order and returns its
 * number with a `book` function bound to that plan. Materials leave the books and plates enter
 * them when something is made, not when it is planned.
 */
import { expect } from 'vitest';
import { updateMaterialsGoodsByProducts } from '@/stock_common_plugin/feature/manufacture/model/materials';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { goods, nameOf } from '../shop/stock/goods';
import { type Books, HERE, type Open } from './books';

const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const PART = 'korvex.retail.stock.manufactureorder.update.part/1.0.0';
const DAY = 86_400_000;

/** Plates of fruit: made at once, or planned and then made, seldom all of them. */
export function manufacture(books: Books) {
  const { roll, send } = books;
  const plates = goods.rows.find((good) => nameOf(good) === '水果拼盘') ?? expect.fail('no plates');

  async function create(planned: number, end: number) {
    const product = await ManufactureService.queryProductAndBom(plates.skuNo);
    product.appManufactureAmountActual = planned;
    const materials = updateMaterialsGoodsByProducts([product]);
    const order = { warehouseId: HERE, start: Date.now(), end, products: [product], materials };
    const billNo = await send(CREATE, () => ManufactureService.createOrUpdateManufactureOrder(order));
    /** Also what has failed took its fruit. */
    const book = (made: number, failed = 0) => {
      // The materials are worked out for the whole plan, so each gives its share: with 10 planned
      // and 20000 of a fruit, 6 made and 1 failed use 14000. `planned` is at least 1, so there is
      // no division by zero.
      const used = materials.map(({ skuId, standOutStock }) => {
        return { skuId, amount: ((standOutStock ?? 0) * (made + failed)) / planned };
      });
      books.book(HERE, used, -1);
      // Failed plates are left out here, and whole plates become thousandths: 6 made are booked as
      // 6000.
      books.book(HERE, [{ skuId: plates.id, amount: made * 1000 }], 1);
    };
    return { billNo, book };
  }

  const makeNow = async () => {
    const planned = 1 + roll(40);
    const { book } = await create(planned, Date.now());
    book(planned);
    return undefined;
  };

  const plan = async () => {
    const planned = 1 + roll(40);
    const { billNo, book } = await create(planned, Date.now() + DAY);
    const open: Open = {
      'make some': async () => {
        const failed = roll(4) === 0 ? roll(planned + 1) : 0;
        // Drawn from what the failed ones leave, so that both together stay within the plan: of 10
        // planned with 2 failed, at most 8 are made. Both may be 0.
        const made = roll(planned - failed + 1);
        const { products } = await ManufactureService.queryManufactureOrderDetail(billNo, HERE);
        const part = { skuId: plates.id, amountStr: String(made), lossAmountStr: String(failed) };
        await send(PART, () =>
          ManufactureService.manufactureOrderUpdatePart(billNo, HERE, [part], products ?? []),
        );
        book(made, failed);
        return undefined;
      },
      'void plan': async () => void (await ManufactureService.manufactureCancel(billNo, '不做了', HERE)),
    };
    return open;
  };

  return { 'make plates': makeNow, 'plan plates': plan };
}
