/*
 * Renders the edit page in a browser with single members of the order kind replaced, and works it
 * as a clerk would, through buttons and text boxes. open() merges the changes into the real kind,
 * starts the page with a prepared order, and returns helpers for pressing and looking. The tests
 * cover edits of the header, problems with picked kinds, refusals by the server and which lines
 * count as saved. Refusals are set on the demo host before the order is confirmed.
 */
import { expect, it, onTestFinished } from 'vitest';
import { userEvent } from 'vitest/browser';
import { demoHost } from '@/counter/demo_host';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import { OtherOutConvert } from './other_out_convert';

// What a kind of order can say of its header and its lines, tried with changes of this kind.

const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';

function open(changes: Partial<typeof OtherOutConvert>) {
  const counter = demoHost();
  // Partial makes each member optional, so the merged object needs the cast to pass as a full kind
  // again.
  const OrderPage = orderEditPage({ ...OtherOutConvert, ...changes } as typeof OtherOutConvert);
  const orderDetail = new StockOutOrderDetailModel({ businessTime: Date.now(), customType: 402 });
  const page = render(
    <Layers stack={appLayers}>
      <PageView page={OrderPage} args={{ orderDetail }} />
    </Layers>,
  );
  onTestFinished(() => appLayers.closeAll());
  // The exact name keeps '移除' from also matching '移除商品', and last() takes the latest match in the
  // document where several layers have such a button. pick matches part of a name instead.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const has = (text: string) => expect.element(page.getByText(text)).toBeVisible();
  const pick = (name: string) => page.getByRole('button', { name }).last().click();
  return { ...page, counter, press, has, pick };
}

it('changes the rest of an order with its header, or leaves both as they are', async () => {
  const { getByRole, press, has, pick } = open({
    // The three answers differ: null rejects the new header, an empty object accepts it and leaves
    // the lines alone, and a goodsList replaces the lines too.
    onModifyBasic: async ({ detail: before }, { remark }) => {
      if (remark === '不行') return null;
      return remark === before.remark ? {} : { goodsList: [] };
    },
  });
  await pick('红富士苹果');
  await has('共 1 种，总数 1');
  await press('修改单据信息');
  await press('完成');
  await has('共 1 种，总数 1');

  await press('修改单据信息');
  await getByRole('textbox', { name: '备注' }).fill('不行');
  await press('完成');
  // The box is filled again without reopening the dialog, which shows that a null answer left it
  // open.
  await getByRole('textbox', { name: '备注' }).fill('换店');
  await press('完成');
  await has('共 0 种，总数 0');
  await has('备注：换店');
});

it('shows the kinds of a goods that a problem is about', async () => {
  const { getByRole, getByPlaceholder, press, has, pick } = open({
    // The complaint is about the first line, black, while white is the kind on show at the time of
    // confirming. The popup has to go back to black.
    checkSkus: ([line]) => (line ? '请选择批号' : null),
  });
  await getByPlaceholder('输入商品名称或条码').fill('纯棉T恤');
  await userEvent.keyboard('{Enter}');
  await pick('纯棉T恤');
  await press('黑色');
  await press('增加');
  await press('白色');
  await press('确定');
  await has('请选择批号');
  await expect.element(getByRole('button', { name: '黑色' })).toHaveAttribute('aria-pressed', 'true');
});

/**
 * 800001 is the id of the apples that the tests pick, so the refusal hits a line that is in the
 * order.
 */
const refusal = {
  code: 7,
  message: '失败',
  error_data: { totalSize: 1, errorItems: [{ skuId: 800001, errorMsg: '商品已下架' }] },
};

// The rule has to hold on both ways of losing a line: the remove button in the table, and the
// removal offered after a refusal. The second closes the dialog yet leaves the line.
it('keeps the last line where a kind wants one', async () => {
  const { counter, press, has, pick, getByRole } = open({ removal: { last: '至少保留一条商品明细' } });
  await pick('红富士苹果');
  await press('移除');
  await has('至少保留一条商品明细');
  await has('共 1 种，总数 1');
  await counter.refuse(CREATE, refusal);
  await counter.press('移除');
  await press('确定出库');
  await press('移除商品');
  await expect.element(getByRole('dialog')).not.toBeInTheDocument();
  await has('至少保留一条商品明细');
  await has('共 1 种，总数 1');
});

it('names the lot that was refused, and takes out goods that are known by their number alone', async () => {
  const { counter, press, has, pick } = await open({});
  await pick('红富士苹果');
  // There is no skuId here, so the line can be found by its skuNo alone.
  const errorItems = [{ skuNo: 'S800001', lotCode: 'PG2401', errorMsg: '批号已停用' }];
  await counter.refuse(CREATE, { code: 7, message: '失败', error_data: { errorItems } });
  await counter.press('移除');
  await press('确定出库');
  await has('PG2401');
  await press('移除商品');
  await has('共 0 种，总数 0');
});

// A hint takes the place of the offer to remove lines. Its count comes from the refused items,
// here 1, and it has to show again on a second try after the amount was changed.
it('only shows what the server refuses where all lines stay', async () => {
  const { counter, press, has, pick, getByText } = open({
    removal: { hint: (count) => `${count} 个商品请处理后重试` },
  });
  await pick('红富士苹果');
  await counter.refuse(CREATE, refusal);
  await press('确定出库');
  await has('1 个商品请处理后重试');
  await press('知道了');
  await has('共 1 种，总数 1');
  await press('减少');
  await press('确定出库');
  await has('1 个商品请处理后重试');
  expect(getByText('全部移除').query()).toBeNull();
});

// Both cases load one line, but only the draft opened for editing counts it among originalItems: 1
// saved line for 'D1', 0 for goods that were merely filled in.
it.each([
  ['a draft that is gone on with', 'edit', 'D1', 1],
  ['the goods of a purchase', 'create', null, 0],
] as const)('knows which lines are saved: %s', async (_, editType, bizBillNo, saved) => {
  const sent: unknown[] = [];
  const { press, has } = open({
    requestOrderDetail: async () => ({
      editType: StockReceiptOrderEditType[editType],
      bizBillNo,
      goodsList: [new StockOutOrderGoods({ skuId: 800001, amountStr: '2' })],
    }),
    // Notes what would be saved, then returns null in place of a request.
    createCommitRequest: async (order) => {
      sent.push([order.bizBillNo, order.originalItems.length]);
      return null;
    },
  });
  await has('共 1 种');
  await press('确定出库');
  // Polls because the press returns before the commit has called the stub.
  await expect.poll(() => sent).toEqual([[bizBillNo, saved]]);
});
