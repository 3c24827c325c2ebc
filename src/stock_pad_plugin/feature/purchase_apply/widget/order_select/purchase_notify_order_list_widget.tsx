import {
  MatchedText,
  SearchListViewWidget,
} from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { showModalPopup } from '@/qelkitplugins_ui';
import type { PurchaseNotifyOrder } from '@/stock_common_plugin/feature/purchase/model/purchase_notify_order';
import { PurchaseNotifyOrderService } from '@/stock_common_plugin/feature/purchase/service/notify_order_service';
import type { Anchor } from '@/toolkit/page_container';

interface Props {
  /** The number of its announcement: a purchase can be delivered in several parts. */
  selectedBillNo: string | null;
  onSelected: (order: PurchaseNotifyOrder) => void;
}

/** The purchases that are to come in, found by number or by their goods. */
const PurchaseNotifyOrderListWidget = ({ selectedBillNo, onSelected }: Props) => (
  <SearchListViewWidget<PurchaseNotifyOrder>
    title="选择采购订单"
    placeholder="输入商品名称或条码"
    ask={async (nameOrNo, pageNo) =>
      (await PurchaseNotifyOrderService.notifyOrderSearch(pageNo, { nameOrNo })).items ?? []
    }
    keyOf={({ bizBillNo }) => bizBillNo ?? ''}
    chosen={selectedBillNo}
    onChoose={onSelected}
  >
    {({ sourceOrderNo }, text) => <MatchedText text={sourceOrderNo ?? ''} match={text} />}
  </SearchListViewWidget>
);

/** Lets the clerk choose the purchase order that goods have come for; null when he leaves it as it is. */
export const showPurchaseNotifyOrderDialog = (anchor: Anchor, selectedBillNo: string | null) =>
  showModalPopup<PurchaseNotifyOrder>(
    anchor,
    (popup) => <PurchaseNotifyOrderListWidget selectedBillNo={selectedBillNo} onSelected={popup.close} />,
    { width: 720, height: 520 },
  );
