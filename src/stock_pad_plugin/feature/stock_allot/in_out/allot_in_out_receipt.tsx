/*
 * Builds the form that asks for the date, the way and the details of sending or receiving a
 * transfer. The state lives with the caller: the rows report new values through `change`, and
 * `missing` is worked out from the same detail that fills them. Carrier rows appear only for
 * sending, and the photos only without the new supply chain.
 */
import { BasicItem, BasicRadioItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { copyWith } from '@/toolkit/page_store';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
  VoucherItem,
} from '../../../common/widget/stock_receipt/create';
import { missingOf } from './allot_in_out_header';
import type { AllotInOutOrderInfoState, AllotInOutSide } from './allot_in_out_order';
import { LogisticsItems } from './logistics_items';

/** Asks when and how a transfer is sent or received. */
export function allotInOutReceipt(
  detail: AllotInOutOrderInfoState,
  change: ChangeDetail<AllotInOutOrderInfoState>,
  side: Pick<AllotInOutSide<never>, 'way' | 'timeField'>,
): StockReceiptCreateState {
  const { orderDetail, addMode, attachment } = detail;
  const { way, timeField } = side;
  // The order sits inside the detail, so changed fields are put into a copy of `orderDetail`,
  // which is handed up whole; without `fields` nothing is reported. Fields that change together
  // must go in one call, because each copy starts from the order that this form was built with,
  // and a second call would bring back the old value of the first one's field.
  const changeOrder: ChangeDetail<AllotOrder> = (fields) =>
    fields && change({ orderDetail: copyWith(orderDetail, fields) });
  const modes = [
    { title: `清单${way}`, value: AddGoodsMode.addByList },
    { title: `扫码${way}`, value: AddGoodsMode.addByScan },
  ];
  return {
    title: `调拨${way}`,
    button: '完成',
    missing: missingOf(detail, side),
    rows: (
      <>
        <BasicItem title="调出仓库/门店" content={orderDetail.fromLpnName} placeholder="请选择" />
        <BasicItem title="调入仓库/门店" content={orderDetail.toLpnName} placeholder="请选择" />
        <BasicTimeItem
          title={`${way}日期`}
          mode="date"
          value={orderDetail[timeField]}
          onChanged={(time) => changeOrder({ [timeField]: time })}
        />
        <BasicRadioItem
          title={`${way}方式`}
          items={modes}
          selected={addMode}
          flexDirection="row"
          onChanged={(chosen) => change({ addMode: chosen })}
        />
        {way === '出库' && <LogisticsItems order={orderDetail} change={changeOrder} />}
        {!StockPermUtils.isNewSupplyChain && (
          <VoucherItem
            way={way}
            detail={{ attachmentPhotos: attachment }}
            change={(fields) => fields?.attachmentPhotos && change({ attachment: fields.attachmentPhotos })}
          />
        )}
        <RemarkItem detail={orderDetail} change={changeOrder} />
      </>
    ),
  };
}
