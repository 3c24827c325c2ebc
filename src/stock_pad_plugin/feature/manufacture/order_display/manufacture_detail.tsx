/*
 * Draws the opened order: header, cancel reason, basic facts, then a grid of products and one of
 * materials, each with a summary. The product columns carry the shop and `dispatch`, so what is
 * typed or pressed in the grid reaches the shared amounts and the effects. Missing lists of
 * products or materials are drawn as empty ones.
 */
import { useMemo } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { ManufactureOrderStatusText } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { Basic } from '../../../common/widget/stock_receipt/detail/basic';
import { Goods } from '../../../common/widget/stock_receipt/detail/goods';
import { Header, Notice } from '../../../common/widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import { materialColumns, productColumns } from './manufacture_columns';
import type { ManufactureDisplayShop } from './manufacture_display_effect';

/** `separator` stands behind "至". */
export const processingTime = (
  { displayStartTime, displayEndTime }: Pick<ManufactureOrderDetail, 'displayStartTime' | 'displayEndTime'>,
  separator = ' ',
) => `${displayStartTime} 至${separator}${displayEndTime}`;

/**
 * Counts lines and adds up their amounts, with null as 0: 10, null and 6 give 3 kinds and a total
 * of 16, written by toAmountStr. An empty list gives 0 kinds and a blank total instead of 0.
 */
const countOf = (amounts: readonly (number | null)[]) => {
  const sum = amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  return `共 ${amounts.length} 种，总数 ${amounts.length > 0 ? StockNumberConvert.toAmountStr(sum) : ''}`;
};

export function ManufactureDetail({
  order,
  shop,
  dispatch,
  sideways,
}: OpenOrder<ManufactureOrderDetail, ManufactureDisplayShop>) {
  // Built anew when the order, the shop or `dispatch` is another object. Typing an amount changes
  // none of these, so the columns stay the same and the cells look the amount up when they redraw.
  const columns = useMemo(() => productColumns({ order, shop, dispatch }), [order, shop, dispatch]);
  const products = order.products ?? [];
  const materials = order.materials ?? [];
  // Taken from the order's own field map and not added up from the lines, unlike the counts in the
  // two summaries.
  const retail = order.customFieldMap?.totalSalePriceStr ?? '-';
  return (
    <>
      <Header
        title={order.status === null ? '' : ManufactureOrderStatusText[order.status]}
        billNo={order.bizBillNo ?? ''}
        dispatch={dispatch}
      />
      <Notice text={order.cancelReason} />
      <Basic
        items={[
          { title: '生产组', content: order.manufactureGroupName },
          { title: '关联单号', content: order.showOrderNo },
          { title: '加工时间', content: processingTime(order), isWide: true },
          { title: '制单时间', content: DateFormatUtils.toDateAndTime(order.createdAt) },
          { title: '制单人', content: order.operatorName },
          { title: '备注', content: order.remark, isWide: true },
        ]}
      />
      <Goods
        title="成品信息"
        summary={`${countOf(products.map(({ planInStock }) => planInStock))}，合计零售金额：${retail}元`}
      >
        <GoodsGrid columns={columns} lines={products} sideways={sideways} />
      </Goods>
      <Goods title="原材料信息" summary={countOf(materials.map(({ standOutStock }) => standOutStock))}>
        <GoodsGrid columns={materialColumns} lines={materials} />
      </Goods>
    </>
  );
}
