/*
 * Lists the courier calls of one order and opens the details of a call when its link is tapped.
 * The arguments fill orderNo and fulfillNo in the state, the loader queries with them, and
 * LoadedView draws the answer. The details need no second query: their steps come from the call
 * itself, and their goods from goodsOf on the same answer.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { text } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { type EffectContext, page, pageState, type ViewProps } from '@/toolkit/page_store';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import {
  type KQTradeDeliveryHistoryOrderInfo,
  KQTradeDeliveryHistoryService,
} from '@/trade_common_plugin/feature/delivery_history/delivery_history_service';
import { KQTradeDeliveryHistoryDetail } from './delivery_history_detail';
import style from './delivery_history_page.module.css';

const history = loads('history', ({ state }: EffectContext<KQTradeDeliveryHistoryState>) =>
  KQTradeDeliveryHistoryService.queryDeliveryHistory(state.orderNo, state.fulfillNo),
);

class KQTradeDeliveryHistoryState extends pageState('KQTradeDeliveryHistoryPage', {
  orderNo: text,
  fulfillNo: text,
}) {
  /**
   * The history on the right is the loader above, not this field, which could only be reached
   * through this. The initial value is asked for anew with each state.
   */
  history = history.initial();
}

/**
 * Serves two cases: LoadedView has nothing to show, or the answer is there but its takeoutOrders
 * are missing or empty.
 */
const nothing = <KQEmptyView assetType="data" title="暂无数据" />;

const HistoryView = ({ state, dispatch }: ViewProps<KQTradeDeliveryHistoryState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="呼叫记录" hasBack />}
  >
    <LoadedView of={state.history} dispatch={dispatch} empty={nothing}>
      {(all) =>
        all.takeoutOrders?.length
          ? all.takeoutOrders.map((call, index) => (
              <KQTradeDeliveryHistoryCell
                key={call.distId ?? index}
                call={call}
                onOpen={(link) =>
                  openPage(link, () => (
                    <KQTradeDeliveryHistoryDetail steps={call.data ?? []} goods={all.goodsOf(call)} />
                  ))
                }
              />
            ))
          : nothing
      }
    </LoadedView>
  </KQCupertinoPageScaffold>
);

interface CellProps {
  call: KQTradeDeliveryHistoryOrderInfo;
  /**
   * Is handed the tapped element, which openPage takes as its first argument.
   */
  onOpen: (link: Element) => unknown;
}

function KQTradeDeliveryHistoryCell({ call, onOpen }: CellProps) {
  // Joins what there is: a name and a phone are parted by a space, a phone alone has no space
  // before it, and neither gives an empty text, which its row shows as '-'.
  const courier = [call.transporterName, call.transporterPhone].filter(Boolean).join(' ');
  // The labels double as keys of the list, so no two may be the same. A row without a value stays
  // and shows '-'.
  const rows = [
    ['配送状态', call.statusDesc],
    ['配送员', courier],
    ['配送费', call.feeDesc],
    ['发货人', call.extraInfo?.sentName],
    ['禾聚单号', call.deliveryNo],
    ['三方单号', call.outDeliveryNo],
    ['发货备注', call.deliveryRemark],
  ];
  return (
    <article className={style.call}>
      <h3 className={style.heading}>
        <span>{call.createTime}</span>
        <span>{call.companyName}</span>
      </h3>
      <ul className={style.rows}>
        {rows.map(([label, value]) => (
          <li key={label}>
            {label}：{value || '-'}
          </li>
        ))}
      </ul>
      <TapButton className={style.link} onTap={onOpen}>
        查看详情
      </TapButton>
    </article>
  );
}

/** The couriers that were called for an order. */
export const KQTradeDeliveryHistoryPage = page({
  initState: ({ args }) => new KQTradeDeliveryHistoryState(args),
  view: HistoryView,
  loads: [history],
});
