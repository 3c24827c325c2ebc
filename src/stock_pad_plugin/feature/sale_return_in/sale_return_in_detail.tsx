/*
 * Shows one return order: a header with its status, the basic facts, and a grid of its goods.
 * SaleReturnInDetail hands the whole order to columnsOf, because the cell for received goods needs
 * the order's serialNosMap besides its own line. Amounts reach the screen as the texts that the
 * order holds; nothing is calculated here.
 */
import { type GoodsColumn, GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { KQLinkButton } from '@/qelkitplugins_ui';
import {
  SaleReturnInOrderDetailStatus as DetailStatus,
  type SaleReturnInOrderDetailResult,
  type SaleReturnInOrderDetailResultItem,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { createdAt, timeOf } from '../../common/in_out_display/in_out_texts';
import { showSerialNos } from '../../common/widget/serial_nos_list_widget';
import { Basic } from '../../common/widget/stock_receipt/detail/basic';
import { Goods } from '../../common/widget/stock_receipt/detail/goods';
import { goodsCell, TextCell } from '../../common/widget/stock_receipt/detail/goods_cells';
import { Header } from '../../common/widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../../common/widget/stock_receipt/display_main/order_display_kind';

type Order = SaleReturnInOrderDetailResult;
type Item = SaleReturnInOrderDetailResultItem;

/**
 * Keyed by the status enum of the detail, which the model keeps apart from that of the list. A
 * null status is caught before the lookup and shown as '-'.
 */
const statusTexts = {
  [DetailStatus.waitingIn]: '待入库',
  [DetailStatus.waitingConfirm]: '入库待确认',
  [DetailStatus.finished]: '已入库',
};

const columnsOf = ({ serialNosMap }: Order): GoodsColumn<Item>[] => [
  {
    title: '商品',
    cell: goodsCell,
  },
  { title: '预计入库', cell: ({ estimateInNumStr, unit }) => `${estimateInNumStr ?? ''}${unit ?? ''}` },
  {
    title: '实际入库',
    // An amount text of '3' with the unit '件' gives '3件'; a null amount leaves just the unit.
    // Lines of serial goods also get the button for their numbers.
    cell({ actualInAmountStr, unit, isSerialItem, skuId }) {
      // Without a map, or without an entry for this sku, serialNos is undefined and the button
      // stays visible but disabled. An empty list still enables it.
      const serialNos = serialNosMap?.[String(skuId)];
      return (
        <TextCell text={`${actualInAmountStr ?? ''}${unit ?? ''}`}>
          {isSerialItem && (
            <KQLinkButton
              text="查看唯一码"
              enabled={!!serialNos}
              onPressed={(link) => showSerialNos(link, serialNos ?? [], 'right')}
            />
          )}
        </TextCell>
      );
    },
  },
];

/** A return, and how much of it has been received. */
export const SaleReturnInDetail = ({ order, dispatch, sideways }: OpenOrder<Order, unknown>) => (
  <>
    <Header
      title={order.status === null ? '-' : statusTexts[order.status]}
      billNo={order.bizBillNo ?? ''}
      dispatch={dispatch}
    />
    <Basic
      items={[
        { title: '入库仓库/门店', content: order.warehouseName },
        { title: '退货单号', content: order.bizBillNo },
        { title: '制单人', content: order.operatorName },
        { title: '订单编号', content: order.sourceOrderNo },
        createdAt(order.createdAt),
        {
          title: '入库时间',
          content: order.status === DetailStatus.finished ? timeOf(order.updatedAt) : null,
        },
      ]}
    />
    <Goods
      title="商品信息"
      summary={`共 ${order.itemsNum ?? '-'} 种，总数 ${order.totalEstimateNumStr ?? '-'}`}
    >
      <GoodsGrid columns={columnsOf(order)} lines={order.items} sideways={sideways} />
    </Goods>
  </>
);
