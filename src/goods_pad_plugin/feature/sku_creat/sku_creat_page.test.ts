/*
 * Runs the page against a demo host and checks what reaches the shop behind it. Tests dispatch
 * actions or write into the text controllers, save, and then compare the requests sent, the toasts
 * and dialogs, and the rows of goods and stock. The host can delay, alter, refuse or lose answers,
 * and this must be arranged before the step that asks for them. The rows are live objects, so
 * changing one in a test stands for a change from elsewhere.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import type { Change } from '@/counter/host/faults';
import { itemIdOf } from '@/counter/shop/goods/item_ids';
import { standardGoods } from '@/counter/shop/goods/standard_goods';
import { currentStore } from '@/counter/shop/organisation/stores';
import { BUSINESS } from '@/counter/shop/stock/business';
import { type Good, goods, nameOf } from '@/counter/shop/stock/goods';
import { moveStock } from '@/counter/shop/stock/move_stock';
import { type Spu, spus } from '@/counter/shop/stock/spus';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { readJson, writeJson } from '@/toolkit/host_link';
import { pageContainer } from '@/toolkit/page_container';
import { startPage } from '@/toolkit/page_store';
import type { GoodsForm, SkuCreatItemState } from './goods_form';
import { SkuCreatPage } from './sku_creat_page';
import { form, SkuCreatAction } from './sku_creat_state';

/**
 * The same names serve to disturb a request and to count how often it was sent.
 */
const LOOK_UP = 'korvex.ph.sku.query.skuNo/1.0.0';
const READ = 'korvex.item.component.query.product/1.0.0';
const ADD = 'korvex.item.component.add.product/1.0.0';
const UPDATE = 'korvex.item.component.update.product/1.0.0';
const NEW_VALUES = 'korvex.retail.product.biz.prop.value.batch.add/1.0.0';
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';

/**
 * Starts the host first, since the page begins to load as soon as it starts, and the reply must be
 * altered by then. Returns when the form has stopped loading.
 */
async function open(args: Record<string, unknown> = {}, change: Change = () => {}) {
  const counter = demoHost();
  counter.alter(READ, change);
  const page = startPage(SkuCreatPage, args);
  await expect.poll(() => page.state.form.isLoading).toBe(false);
  // A function, not a value: reducers and reloads may put another form into the state, and a form
  // kept from before would be out of date.
  const now = () => page.state.form.value as GoodsForm;
  const save = () => page.dispatch(SkuCreatAction.commitGoodsCreat());
  const lastToast = async () => (await counter.toasts()).at(-1);
  return { counter, page, now, save, lastToast };
}

/**
 * Gives the live row, not a copy, and throws for an unknown name so that a test stops at the
 * cause.
 */
const spuOf = (name: string) => {
  const spu = spus.rows.find((each) => each.name === name);
  if (!spu) throw new Error(`No ${name} in the shop.`);
  return spu;
};

/** As the till does meanwhile. */
const sell = ({ id: skuId }: Good, quantity: number) =>
  moveStock({ billNo: 'B1', business: BUSINESS.sale }, [
    { warehouseId: currentStore().id, skuId, quantity: -quantity },
  ]);

/**
 * Enters texts as a clerk would, in the given rows only. An undefined item is accepted, as
 * indexing the list may yield one, and then nothing is entered.
 */
function fill(
  item: SkuCreatItemState | undefined,
  texts: Partial<Record<'name' | 'barcode' | 'price' | 'stock', string>>,
) {
  for (const [row, text] of Object.entries(texts)) {
    // The cast only satisfies the index type; the key may be any of the four rows.
    const model = item?.[row as 'name'];
    // Sets the mark for touched along with the text, so the row counts as entered by hand and not
    // as filled by the page.
    if (model) Object.assign(model, { isTouched: true }).controller.text = text;
  }
}

// Two lookups overlap: the second is sent before the first is awaited. Both have ended when the
// form is checked, so a late answer for the tea would show in the name.
it('names a new goods by the barcode that was looked up last', async () => {
  const { counter, page, now } = await open();
  const [tea, labels] = standardGoods.map(({ barcode }) => barcode);
  counter.delay(LOOK_UP, 40);
  const slow = page.dispatch(SkuCreatAction.getGoodsInfoFromBarCode(tea as string));
  await page.dispatch(SkuCreatAction.getGoodsInfoFromBarCode(labels as string));
  await slow;
  expect(now().name.value).toBe('货架标签纸');
  // One picture, so the two lookups haven't each added theirs.
  expect(now().pictures).toHaveLength(1);
});

it('leaves alone what the clerk has entered while a barcode is looked up', async () => {
  const { page, now } = await open();
  const [tea] = standardGoods.map(({ barcode }) => barcode);
  const slow = page.dispatch(SkuCreatAction.getGoodsInfoFromBarCode(tea as string));
  // Entered after the lookup has begun and before its answer is awaited, so the answer meets a
  // name and a picture that are already there.
  now().name.controller.text = '春茶';
  page.dispatch(SkuCreatAction.changePictures(['https://img.example/own.jpg']));
  await slow;
  expect(now().name.value).toBe('春茶');
  expect(now().pictures).toMatchObject([{ url: 'https://img.example/own.jpg' }]);
});

it('says in the log what was scanned, and refuses aloud what goes into no barcode', async () => {
  const { counter, lastToast } = await open();
  await counter.scan('6901234567892');
  // This code has 21 characters, one more than the limit of 20. The 13 digits before it are within
  // the limit and appear in the log with all but the last four masked.
  await counter.scan('690123456789012345678');
  expect(await lastToast()).toBe('条码长度不可超过20');
  expect(await counter.sent('retail_scanner_channel/playVoiceError')).toHaveLength(2);
  expect(await counter.sent('retail_log_channel/info')).toContainEqual({
    tag: 'scanSkuWidget',
    message: 'onScanResult: code = *********7892',
  });
});

// Stock is kept in thousandths and price in hundredths: 42.5 is 42,500, the sale takes 2,000, and
// 40,500 must remain, while 13.50 becomes 1350. Writing back the stock shown on opening would undo
// the sale.
it('changes the price alone, while the till goes on selling, and a colleague adds a picture', async () => {
  const apples = spuOf('红富士苹果');
  const { categoryId } = apples;
  const { counter, now, save } = await open({ itemId: itemIdOf(apples), categoryId });
  expect([now().selectedGroup?.name, now().stock.value]).toEqual(['水果', '42.5']);
  const good = goods.rows.find(({ spuId }) => spuId === apples.id);
  if (!good) throw new Error('No apples');
  sell(good, 2000);
  const pictures = ['http://localhost/apple.svg', 'http://localhost/tree.svg'];
  // A copy, so that the comparison at the end isn't made with the very array that the shop holds.
  apples.pictures = [...pictures];
  now().price.controller.text = '13.50';
  await save();
  expect(await counter.sent(UPDATE)).toHaveLength(1);
  expect(stockOf(currentStore().id, good.id)).toBe(40_500);
  expect(good.price).toBe(1350);
  // Neither a sale nor a colleague's picture counts as a change to ask about, since this save
  // overwrites neither.
  expect(await counter.sent(DIALOG)).toEqual([]);
  expect(apples).toMatchObject({ categoryId, pictures });
});

// Without an id in the reply, the `itemId` that the page was opened with must still lead to an
// update and not to a second goods.
it('changes the goods it was opened with, and only what was entered, when the reply lacks id, stock and group', async () => {
  const apples = spuOf('红富士苹果');
  const { counter, now, save, lastToast } = await open({ itemId: itemIdOf(apples) }, (reply) => {
    for (const key of ['id', 'category_name', 'picture']) delete reply[key];
    reply.category_id = 0;
    delete reply.offline_channel.item_stock_v2_param.total_stock;
  });
  // An emptied barcode is a change too: it must be sent as an empty text, not left out.
  now().barcode.controller.text = '';
  await save();
  // The reply had no total stock, so the first save stops here until a stock is entered.
  expect(await lastToast()).toBe('请输入库存');
  now().stock.isTouched = true;
  now().stock.controller.text = '7';
  await save();
  const [request] = (await counter.sent(UPDATE)) as object[];
  expect(request).toMatchObject({ id: itemIdOf(apples), barcode: '' });
  // Group and picture were neither in the reply nor entered. Sending them empty would wipe what
  // the shop has.
  for (const key of ['category_id', 'picture']) expect(request).not.toHaveProperty(key);
  expect(await counter.sent(ADD)).toEqual([]);
  const good = goods.rows.find(({ spuId }) => spuId === apples.id);
  expect([good?.barcode, stockOf(currentStore().id, good?.id ?? 0)]).toEqual(['', 7000]);
});

// Each case changes the rows behind the open page in another way. The goods has 14 specifications,
// so the third case makes 15 of them and the fourth 13; after the confirmed save there must be 14
// again in every case.
it.each<[string, (socks: Spu, first: Good) => unknown]>([
  ['another price', (_, first) => Object.assign(first, { price: 1350 })],
  ['another name', (socks) => Object.assign(socks, { name: '纯棉袜' })],
  ['a new specification', (_, first) => goods.add({ ...first, id: 99_001, skuNo: 'S99001' })],
  ['the end of a specification', (_, first) => Object.assign(first, { isDeleted: true })],
])(
  'takes back %s, which came from another tablet meanwhile, only when the clerk is sure',
  async (_, change) => {
    const socks = spuOf('棉袜');
    const { counter, now, save } = await open({ itemId: itemIdOf(socks) });
    // Filters anew at each call, as saving may add rows or mark them deleted.
    const kinds = () => goods.rows.filter(({ spuId, isDeleted }) => spuId === socks.id && !isDeleted);
    change(socks, kinds()[0] as Good);
    // Kept as text because the rows change in place; a reference would always equal itself.
    const changed = writeJson([socks, kinds()]);
    now().name.controller.text = '中筒棉袜';
    // The answer is set before the save, which waits for the dialog.
    counter.press('取消');
    await save();
    expect(await counter.sent(DIALOG)).toMatchObject([
      { title: '商品在打开后已有改动', content: '仍要保存，会以本页内容覆盖这些改动。' },
    ]);
    // After 取消 the colleague's change stands, and nothing of the new name has reached the shop.
    expect(writeJson([socks, kinds()])).toBe(changed);

    counter.press('仍要保存');
    // Holds the dialog open long enough for a sale to fall between the question and the save.
    counter.delay(DIALOG, 40);
    const saving = save();
    // Two, because the dialog that was cancelled counts as well.
    await expect.poll(() => counter.sent(DIALOG)).toHaveLength(2);
    // The till goes on selling while the clerk reads.
    const [, sold] = kinds() as [Good, Good];
    const stock = stockOf(currentStore().id, sold.id);
    sell(sold, 2000);
    await saving;
    expect([socks.name, kinds().length]).toEqual(['中筒棉袜', 14]);
    // The clerk's consent covers the name and the specifications, not the stock sold while the
    // dialog was open.
    expect(stockOf(currentStore().id, sold.id)).toBe(stock - 2000);
  },
);

it('asks, too, whether to save again what may be saved already', async () => {
  const { counter, now, save } = await open({ itemId: itemIdOf(spuOf('红富士苹果')) });
  now().price.controller.text = '13.50';
  // The answer gets lost, so the page can't know whether the update took effect, and the error
  // sends the clerk to the list.
  counter.lose(UPDATE);
  await expect(save()).rejects.toThrow('是否已保存，以列表为准');
  counter.press('仍要保存');
  await save();
  // One dialog for two saves: the first had nothing to ask, the second asks because of the lost
  // answer.
  expect(await counter.sent(DIALOG)).toHaveLength(1);
  expect(await counter.sent(UPDATE)).toHaveLength(2);
});

// The first save may already have put 大份 in place of the plain goods, with a stock of 4. After the
// specification is removed, the form shows the goods' own stock again, and that must be what is
// written.
it('saves the stock that it shows once a specification, which may be saved already, is taken out again', async () => {
  const crackers = spuOf('海盐苏打饼干');
  const { counter, page, now, save } = await open({ itemId: itemIdOf(crackers) });
  const shown = now().stock.value;
  page.dispatch(SkuCreatAction.addSpecification());
  const [added] = now().specifications;
  fill(added, { name: '大份', price: '30', stock: '4' });
  counter.lose(UPDATE);
  await expect(save()).rejects.toThrow('是否已保存，以列表为准');
  page.dispatch(SkuCreatAction.removeSpecification(added as SkuCreatItemState));
  counter.press('仍要保存');
  await save();
  // Looked up after the last save and among the rows not deleted, as the saves may have replaced
  // the row.
  const good = goods.rows.find(({ spuId, isDeleted }) => spuId === crackers.id && !isDeleted);
  expect(stockOf(currentStore().id, good?.id ?? 0)).toBe(Number(shown) * 1000);
});

it('brings no goods back that a colleague has deleted meanwhile', async () => {
  const apples = spuOf('红富士苹果');
  const { counter, save } = await open({ itemId: itemIdOf(apples) });
  const kinds = goods.rows.filter(({ spuId }) => spuId === apples.id);
  for (const good of kinds) good.isDeleted = true;
  // Even with consent given in advance, the save must fail for a goods that is gone.
  counter.press('仍要保存');
  await expect(save()).rejects.toThrow('没有找到商品');
  // New rows in place of the deleted ones would make this list longer.
  expect(goods.rows.filter(({ spuId }) => spuId === apples.id)).toEqual(kinds);
});

// Goes through the refusals one by one, then through a failed save and a second one under another
// name. Values are made before the goods is added, so those of the failed save exist already when
// it is tried again.
it('makes each value once, and gives a renamed specification the right one', async () => {
  const { counter, page, now, save, lastToast } = await open();
  for (const _ of [1, 2]) page.dispatch(SkuCreatAction.addSpecification());
  now().name.controller.text = '桂花糕';
  await save();
  expect(await lastToast()).toBe('请输入规格1名称');
  const [first, second] = now().specifications;
  // The blank after 690 is there on purpose: the second specification's 690 must still count as
  // the same barcode, and the goods must end up with 690 alone.
  fill(first, { name: '小盒', price: '0', barcode: '690 ' });
  await save();
  expect(await lastToast()).toBe('价格最小0.01');
  fill(first, { price: '9.9' });
  fill(second, { name: '小盒', price: '19.9', barcode: '690' });
  await save();
  expect(await lastToast()).toBe('规格2条码已存在');
  // An empty barcode is no duplicate, so the equal name is reported next.
  fill(second, { barcode: '' });
  await save();
  expect(await lastToast()).toBe('规格2名称已存在');
  fill(second, { name: '中盒' });

  counter.fail(ADD);
  const saving = save();
  // Somebody calls meanwhile, and the page of the call opens.
  const call = vi.spyOn(pageContainer, 'inUse', 'get').mockReturnValue({} as typeof pageContainer.inUse);
  // Restores the getter also when the expectation below throws; otherwise later tests would see
  // the page of the call.
  onTestFinished(() => call.mockRestore());
  await expect(saving).rejects.toThrow('是否已保存，以列表为准');
  call.mockRestore();
  fill(second, { name: '大盒' });
  counter.press('仍要提交');
  await save();
  expect(await counter.sent(DIALOG)).toHaveLength(1);
  const made = (await counter.sent(NEW_VALUES)) as { item_properties: { prop_value: string }[] }[];
  const names = made.flatMap(({ item_properties }) => item_properties.map(({ prop_value }) => prop_value));
  // The first save makes 小盒 and 中盒. The second finds 小盒 among the known values and makes only 大盒,
  // so no name is requested twice.
  expect(names).toEqual(['小盒', '中盒', '大盒']);
  expect(goods.rows.slice(-2).map(nameOf)).toEqual(['桂花糕 小盒', '桂花糕 大盒']);
  expect(goods.rows.at(-2)?.barcode).toBe('690');
});

// Without codes and with one value id missing, the SKUs can't be matched by these, and a changed
// text such as 藏青色 is no known name. `ownValueId` then falls back to the SKU as it came, so its
// value id is kept and no value is made.
it('keeps the value of a SKU that nothing tells from others', async () => {
  const { counter, save } = await open({ itemId: itemIdOf(spuOf('纯棉T恤')) }, (reply) => {
    for (const sku of reply.offline_channel.item_stock_v2_param.stock) {
      delete sku.code;
      delete sku.sku_specs[1].spec_value.id;
      sku.sku_specs[0].spec_value.text += '色';
    }
  });
  counter.answer(UPDATE, 1);
  await save();
  expect(await counter.sent(NEW_VALUES)).toEqual([]);
  expect(await counter.sent(UPDATE)).toHaveLength(1);
});

// Three colours in four sizes make twelve SKUs. Those of one colour share a value id, and an id
// can have only one name, so renaming one white shirt must rename the white ones in all four
// sizes.
it('tells white shirts apart by their sizes, and names all of them anew', async () => {
  const shirts = spuOf('纯棉T恤');
  const { counter, now, save } = await open({ itemId: itemIdOf(shirts) });
  fill(now().specifications[1], { name: '米白' });
  await save();
  const [request] = (await counter.sent(UPDATE)) as { item_stock_v2_param: string }[];
  // The parameter is JSON text within the request, so it has to be parsed on its own.
  const { specParams } = readJson(request?.item_stock_v2_param ?? '') as {
    specParams: { specValues: unknown };
  };
  expect(specParams.specValues).toMatchObject([{ text: '米白' }, { text: '黑色' }, { text: '藏青' }]);
  expect(goods.rows.filter(({ spuId }) => spuId === shirts.id).map(nameOf)).toEqual(
    ['米白', '黑色', '藏青'].flatMap((colour) =>
      ['S', 'M', 'L', 'XL'].map((size) => `纯棉T恤 ${colour},${size}`),
    ),
  );
});

// The shop still knows 8 寸 by the id that the renamed cake has. `specificationIds` gives this id
// to the new specification, finds it taken, and in a second round gets the old cake a value named
// 10 寸. Otherwise both would bear the same name.
it.each<['in one go' | 'in two' | 'again after a lost answer']>([
  ['in one go'],
  ['in two'],
  ['again after a lost answer'],
])('gives a new specification the old name of another, %s, and each its own stock', async (way) => {
  const cakes = spuOf('水果蛋糕');
  const { counter, page, now, save } = await open({ itemId: itemIdOf(cakes) });
  // Reloads after saving, so that what follows works on the form as the shop now gives it.
  const saveAndOpen = async () => {
    await save();
    await page.dispatch(form.reload());
  };
  // Held from before the renaming, to show that the same row gets the new name and keeps its
  // stock, and that the 77 goes to the new one.
  const large = goods.rows.find((good) => nameOf(good) === '水果蛋糕 8 寸') as Good;
  const stock = stockOf(currentStore().id, large.id);
  fill(now().specifications[1], { name: '10 寸' });
  if (way === 'in two') await saveAndOpen();
  page.dispatch(SkuCreatAction.addSpecification());
  fill(now().specifications[2], { name: '8 寸', price: '158', stock: '77' });
  if (way === 'again after a lost answer') {
    // The update may have been carried out already, so the second save must go by the value that
    // the SKU has by now, not by the one it was loaded with.
    counter.lose(UPDATE);
    await expect(save()).rejects.toThrow('是否已保存，以列表为准');
    counter.press('仍要保存');
  }
  await saveAndOpen();
  expect(now().specifications.map(({ name }) => name.value)).toEqual(['6 寸', '10 寸', '8 寸']);
  expect(nameOf(large)).toBe('水果蛋糕 10 寸');
  expect(stockOf(currentStore().id, large.id)).toBe(stock);
});

// The renamed cake may have got another value in the first save. Taking out the new 8 寸 must not
// give it its old name back.
it('names a specification anew also when the one that took its old name is taken out after a lost answer', async () => {
  const cakes = spuOf('水果蛋糕');
  const { counter, page, now, save } = await open({ itemId: itemIdOf(cakes) });
  fill(now().specifications[1], { name: '10 寸' });
  page.dispatch(SkuCreatAction.addSpecification());
  const added = now().specifications[2] as SkuCreatItemState;
  fill(added, { name: '8 寸', price: '158' });
  counter.lose(UPDATE);
  await expect(save()).rejects.toThrow('是否已保存，以列表为准');
  page.dispatch(SkuCreatAction.removeSpecification(added));
  counter.press('仍要保存');
  await save();
  // Rows marked deleted are left out, as the first save may have made one for the specification
  // that was taken out.
  const kinds = goods.rows.filter(({ spuId, isDeleted }) => spuId === cakes.id && !isDeleted);
  expect(kinds.map(nameOf)).toEqual(['水果蛋糕 6 寸', '水果蛋糕 10 寸']);
});

it('asks before changes are lost, and only then', async () => {
  const { counter, page, now } = await open();
  counter.press('继续新建');
  // Returns the number of dialogs since the start, not those of this attempt.
  const leave = async () => {
    await page.dispatch(SkuCreatAction.closePage());
    return (await counter.sent(DIALOG)).length;
  };
  expect(await leave()).toBe(0);
  page.dispatch(SkuCreatAction.addSpecification());
  // Still none: an added specification with nothing in it is no loss.
  expect(await leave()).toBe(0);
  now().name.controller.text = '桂花糕';
  expect(await leave()).toBe(1);
  expect(await counter.sent(DIALOG)).toMatchObject([{ title: '确定放弃新建商品？' }]);
});

it('keeps one specification of an edited goods, and takes one that is gone for a change', async () => {
  const { counter, page, now, lastToast } = await open({ itemId: itemIdOf(spuOf('棉袜')) });
  const remove = () => {
    const [item] = now().specifications;
    if (item) page.dispatch(SkuCreatAction.removeSpecification(item));
  };
  remove();
  counter.press('继续编辑');
  await page.dispatch(SkuCreatAction.closePage());
  expect(await counter.sent(DIALOG)).toMatchObject([{ title: '确定放弃编辑商品？' }]);
  // More attempts than there are specifications: 13 are left, so 12 removals succeed and the
  // others are refused with the toast.
  for (let times = 0; times < 20; times++) remove();
  expect(now().specifications).toHaveLength(1);
  expect(await lastToast()).toBe('编辑时至少保留一个规格项');
});

// Doesn't use `open`, since the refusal must be in place before the page starts and no form comes
// of the first load.
it('says why it cannot load, and tries again', async () => {
  const counter = demoHost();
  counter.refuse(READ, { code: 500, message: '系统繁忙' });
  const page = startPage(SkuCreatPage, { itemId: itemIdOf(spuOf('棉袜')) });
  await expect.poll(() => page.state.form.error?.message).toBe('系统繁忙');
  // A reply without its list of stock must end in an error on the page as well, not in a form with
  // no specifications.
  counter.alter(READ, (goods) => void delete goods.offline_channel.item_stock_v2_param.stock);
  await page.dispatch(form.reload());
  expect(page.state.form.error?.message).toContain('数据有误');
  // A change that does nothing replaces the one before, so the next reply is whole again.
  counter.alter(READ, () => {});
  await page.dispatch(form.reload());
  expect(page.state.form.value?.specifications).toHaveLength(14);
});

// No case has an `itemId`, so each begins a new goods. A category that isn't found, such as 1,
// leaves the group open instead of failing.
it.each([
  [{}, undefined],
  [{ categoryId: 6002 }, '食品'],
  // The shop's own groups have no such number.
  [{ groupId: 6003 }, '百货'],
  [{ categoryId: 600101 }, '水果'],
  [{ categoryId: 1 }, undefined],
])('begins a new goods opened with %j in the group %s', async (args, group) => {
  const { now } = await open(args);
  expect(now().selectedGroup?.name).toBe(group);
});
