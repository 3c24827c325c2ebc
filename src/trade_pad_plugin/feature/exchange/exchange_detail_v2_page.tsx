/*
 * Shows one exchange: its state and operator, the goods, the reasons and the refund, if there is
 * one. The arguments fill the two numbers in the state, and the loader queries with both. The view
 * then reads the order from the loaded detail in two places, for the body and for the print button
 * at the foot.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { text } from '@/toolkit/model';
import { type EffectContext, page, pageState, type ViewProps } from '@/toolkit/page_store';
import { OncePrinter } from '@/trade_common_plugin/common/utils/once_printer';
import { GoodsView } from '@/trade_common_plugin/common/widget/goods_view';
import { ExchangeService } from '@/trade_common_plugin/feature/exchange/exchange_service';
import type { KQTradeListDataModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import style from './exchange_detail_v2_page.module.css';
import { exchangeGoodsInfo } from './exchange_goods_info';

/**
 * A missing number goes out as an empty string; the query is made all the same.
 */
const detail = loads('detail', ({ state: { orderNo, exchangeNo } }: EffectContext<ExchangeDetailState>) =>
  ExchangeService.queryExchangeDetail(orderNo ?? '', exchangeNo ?? ''),
);

/**
 * The arguments arrive as order_no and exchange_no, so whoever opens the page has to use those
 * names and not the names of the fields.
 */
class ExchangeDetailState extends pageState('ExchangeDetailV2Page', {
  orderNo: text.key('order_no'),
  exchangeNo: text.key('exchange_no'),
}) {
  detail = detail.initial();
  /**
   * Lives as long as the state. A printer made during a render would be replaced by the next one
   * and keep nothing from one tap to the other.
   */
  readonly printer = new OncePrinter();
}

/**
 * An order of null is allowed: the heading stays empty, the rows and the operator show '-', and
 * neither goods nor a refund appear.
 */
function Exchange({ order }: { order: KQTradeListDataModel | null }) {
  const info = order?.exchangeInfo;
  // In fen. A missing fee counts as 0, and the refund card needs more than 0: 1250 shows 12.5
  // yuan, while 0 shows no card.
  const refund = info?.offlineExchangeBackFee ?? 0;
  const rows = [
    ['换货编号', info?.refundId],
    ['换货原因', info?.reason],
    ['换货说明', info?.explanation],
  ];
  return (
    <>
      <header className={style.state}>
        <h2>{order?.mainOrderInfo?.newStateDesc}</h2>
        <p>
          操作人：{info?.operatorName ?? '-'} {info?.operateTime}
        </p>
      </header>
      <section className={`${style.card} ${style.goods}`}>
        {order?.itemInfo?.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same goods can stand there twice
          <GoodsView key={index} goods={exchangeGoodsInfo(line)} onEvent={() => {}} />
        ))}
      </section>
      <dl className={style.card}>
        {rows.map(([label, value]) => (
          <div key={label} className={style.row}>
            <dt>{label}</dt>
            <dd>{value || '-'}</dd>
          </div>
        ))}
      </dl>
      {refund > 0 && (
        <dl className={style.card}>
          <div className={style.row}>
            <dt>退款金额</dt>
            <dd className={style.refund}>¥ {AmountUtils.toYuanByFen(refund)}</dd>
          </div>
        </dl>
      )}
    </>
  );
}

const ExchangeDetailView = ({ state, dispatch }: ViewProps<ExchangeDetailState>) => {
  // Printing uses the numbers the page was opened with, not those in the answer, and without the
  // empty-string fallback of the query.
  const { orderNo, exchangeNo } = state;
  // Undefined as long as no detail is loaded. The foot is then left out, as it is for an order of
  // null.
  const order = state.detail.value?.orderDetailResponse;
  // The print button is left out for a headOrder. An order without mainOrderInfo doesn't count as
  // one, so it does get the button.
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title="换货详情" hasBack="返回" />}
      foot={
        order &&
        !order.mainOrderInfo?.headOrder && (
          <div className={style.foot}>
            <KQButton
              title="打印换货小票"
              size="large"
              type="ghost"
              onPressed={() =>
                state.printer.print('exchange', () => TradeChannel.printExchangeReceipt(orderNo, exchangeNo))
              }
            />
          </div>
        )
      }
    >
      <LoadedView of={state.detail} dispatch={dispatch}>
        {({ orderDetailResponse }) => <Exchange order={orderDetailResponse} />}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

/** One exchange: what came back, what went out, and what was paid for it. */
export const ExchangeDetailV2Page = page({
  initState: ({ args }) => new ExchangeDetailState(args),
  view: ExchangeDetailView,
  loads: [detail],
});
