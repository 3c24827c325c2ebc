/*
 * Lists the exchanges of an order in a grid, with a link to open each one. Two pages come from the
 * same factory and share state type, loader and view; they differ in their columns, and with them
 * in how an exchange opens: through the host's channel or by a route. The loader completes the
 * items before the grid gets them, since the links read the order number from the item.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { type GoodsColumn, GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import { text } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { type EffectContext, page, pageState, type ViewProps } from '@/toolkit/page_store';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import {
  type ExchangeOrderItem,
  ExchangeService,
} from '@/trade_common_plugin/feature/exchange/exchange_service';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import style from './exchange_page.module.css';

type Column = GoodsColumn<ExchangeOrderItem>;

/**
 * uniqueId is the place in the answer, '0' for the first item, so it is unique within one list
 * only. An item's own orderNo wins over that of the page. Object.assign writes into the items
 * themselves, so they keep their prototype, which a spread copy would lose.
 */
const exchanges = loads('exchanges', async ({ state }: EffectContext<ExchangeState>) =>
  (await ExchangeService.queryExchangeList(state.orderNo)).map((item, place) =>
    Object.assign(item, { uniqueId: String(place), orderNo: item.orderNo ?? state.orderNo }),
  ),
);

class ExchangeState extends pageState('ExchangePage', { orderNo: text.or('').key('order_no') }) {
  exchanges = exchanges.initial();
}

const clerk: Column = { title: '操作人员', width: 160, cell: ({ operator }) => operator };
const time: Column = {
  title: '换货时间',
  width: 240,
  // Only null gives '-'; a time of 0 would still be formatted.
  cell: ({ exchangeTime }) => (exchangeTime === null ? '-' : DateFormatUtils.toDateAndTime(exchangeTime)),
};

/**
 * Makes the last column for both sets, so that they differ just in what open does. The tapped
 * element is passed along because the toast and openPage both need it.
 */
const link = (open: (item: ExchangeOrderItem, button: Element) => unknown): Column => ({
  title: '操作',
  fixed: 'right',
  width: 120,
  cell: (item) => (
    <TapButton className={style.link} onTap={(button) => open(item, button)}>
      查看
    </TapButton>
  ),
});

/**
 * withoutPrice drops this column by identity, so firstVersion has to hold this very object and not
 * a copy.
 */
const price: Column = {
  title: '订单金额',
  width: 180,
  cell({ isRefund, refundFee, realPrice }) {
    // isRefund picks the amount as well as the word: a refund takes refundFee and reads 退款,
    // anything else takes realPrice and reads 收款. Both are in fen.
    const yuan = AmountUtils.toYuanByFen(isRefund ? refundFee : realPrice);
    // Preact writes false into a data attribute as the text "false"; undefined leaves the
    // attribute out, so that a selector on its mere presence finds refunds only.
    return <span data-refund={isRefund || undefined}>{`${isRefund ? '退款' : '收款'}${yuan}元`}</span>;
  },
};

/** Its exchanges open on the host's page. */
const firstVersion = [
  {
    title: '换货单号',
    cell: ({ exchangeNo, itemNum }) => (
      <>
        {exchangeNo}
        <p className={style.count}>共{itemNum ?? 0}件商品</p>
      </>
    ),
  },
  price,
  time,
  clerk,
  link(async ({ orderNo, exchangeNo }, button) => {
    // The host says itself what it can't open.
    const said = await TradeChannel.viewExchangeDetail(orderNo ?? '', exchangeNo ?? '').catch(() => null);
    // A failed call has become null by now and shows no toast, like an answer with no text.
    if (said) KQToast.show(button, said);
  }),
] satisfies Column[];

const secondVersion = [
  { title: '换货编号', cell: ({ refundId }) => refundId },
  clerk,
  time,
  link(({ orderNo, exchangeNo }, button) =>
    openPage(button, '//trade/new_exchange_goods_detail_v2', {
      order_no: orderNo ?? '',
      exchange_no: exchangeNo ?? '',
    }),
  ),
] satisfies Column[];

/** An order of the online shop says nothing of what was paid at the till. */
const withoutPrice = firstVersion.filter((column) => column !== price);
/**
 * The comparison with false leaves out items that don't say where they come from: true and null
 * together hide the price column, while a single false shows it for the whole list.
 */
const showPriceItem = (all: readonly ExchangeOrderItem[]) =>
  all.some(({ isOnlineOrder }) => isOnlineOrder === false);

/**
 * columnsFor gets the loaded items on each render, so the columns can depend on what the answer
 * holds.
 */
const exchangePage = (columnsFor: (all: readonly ExchangeOrderItem[]) => Column[]) =>
  page({
    initState: ({ args }) => new ExchangeState(args),
    view: ({ state, dispatch }: ViewProps<ExchangeState>) => (
      <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="换货记录" hasBack="订单详情" />}>
        <LoadedView
          of={state.exchanges}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="data" title="暂无数据" />}
        >
          {(all) => <GoodsGrid columns={columnsFor(all)} lines={all} />}
        </LoadedView>
      </KQCupertinoPageScaffold>
    ),
    loads: [exchanges],
  });

export const ExchangePage = exchangePage((all) => (showPriceItem(all) ? firstVersion : withoutPrice));
export const ExchangePageV2 = exchangePage(() => secondVersion);
