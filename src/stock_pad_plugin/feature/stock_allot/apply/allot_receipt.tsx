/*
 * Builds the form for the header of a transfer, both for a new one and for changing one that
 * exists. The rows keep no values of their own: each reads the header from the order and hands a
 * patch to change, so what is selected follows the header alone. allotReceipt picks the rows by
 * variant and reports through missing what still has to be filled in. Which rows are gray depends
 * on the review status, the edit type or both.
 */
import { useRef } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { BasicItem, BasicRadioItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import { KQToast } from '@/qelkitplugins_ui';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import {
  AllotPriceType,
  StockAllotStatus,
  StockAllotType,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../../common/widget/stock_receipt/create';
import type { AllotVariant, StockAllotWay } from '../allot_variants';
import { type AllotEditOrder, isInReview } from './allot_edit_order';
import { allotWayOf, isRefusedPrice, missingOf, updateDefaultWarehouse } from './allot_header';
import { WarehouseItem } from './warehouse_item';

/**
 * The lines are left out on purpose of this pick: no row may depend on goods, since the form is
 * also used before there are any.
 */
interface Props {
  order: Pick<AllotEditOrder, 'detail' | 'shop' | 'editType'>;
  change: ChangeDetail<AllotOrder>;
}

const types = [
  {
    title: '店间调拨',
    subtitle: '需要物流，会产生在途库存，需要双方确认调拨出入库。',
    value: StockAllotType.between,
  },
  {
    title: '快速调拨',
    subtitle: '调拨单提交或审核后，系统自动完成出入库操作',
    value: StockAllotType.inner,
  },
];
/**
 * The values are seen from this store: 'allotIn' makes it the receiver and 'allotOut' the sender,
 * as updateDefaultWarehouse writes them.
 */
const ways: { title: string; subtitle: string; value: StockAllotWay }[] = [
  {
    title: '申请调入',
    subtitle: '商品从其他的仓库/门店调入到当前门店，如果想从总部调入，请使用要货功能。',
    value: 'allotIn',
  },
  { title: '申请调出', subtitle: '商品从当前门店调出到其他的仓库/门店。', value: 'allotOut' },
];
const priceTypes = [
  { title: '按成本价', value: AllotPriceType.costPrice },
  { title: '自定义配销价', value: AllotPriceType.transferPrice },
];

function TypeAndWay({ order, change }: Props) {
  const { detail, shop, editType } = order;
  // Derived from the store ids, so it is null when this store is on neither side, and the choice
  // below is then gray. Choosing the way already set passes null to change; a fresh header from
  // updateDefaultWarehouse would clear the opposite store and the price type although nothing was
  // switched.
  const way = allotWayOf(detail, shop);
  return (
    <>
      {shop.canInnerAllot ? (
        <BasicRadioItem
          title="调拨类型"
          items={types}
          selected={detail.businessType}
          isGray={isInReview(order)}
          onChanged={(businessType) => change({ businessType })}
        />
      ) : (
        <BasicItem title="调拨类型" content="店间调拨" />
      )}
      <BasicRadioItem
        title="调拨方式"
        items={ways}
        selected={way}
        isGray={way === null || editType === StockReceiptOrderEditType.edit}
        onChanged={(chosen) => change(chosen === way ? null : updateDefaultWarehouse(chosen, shop))}
      />
    </>
  );
}

function Warehouses({ order, change, isGray }: Props & { isGray: boolean }) {
  const { detail, shop } = order;
  // The side on which this store stands is fixed; only the opposite one can be chosen. With a null
  // way neither side is fixed. Each item patches its own side and gets the id of the other as
  // otherId. The receiver must bring its join type along, because isRefusedPrice judges the price
  // type by it.
  const way = allotWayOf(detail, shop);
  return (
    <>
      <WarehouseItem
        title="调出仓库/门店"
        name={detail.fromLpnName}
        id={detail.fromLpnId}
        otherId={detail.toLpnId}
        isGray={isGray}
        isFixed={way === 'allotOut'}
        onChanged={({ warehouseId, name }) => change({ fromLpnId: warehouseId, fromLpnName: name })}
      />
      <WarehouseItem
        title="调入仓库/门店"
        name={detail.toLpnName}
        id={detail.toLpnId}
        otherId={detail.fromLpnId}
        isCostPrice={detail.priceType === AllotPriceType.costPrice}
        isGray={isGray}
        isFixed={way === 'allotIn'}
        onChanged={({ warehouseId, name, joinType }) =>
          change({ toLpnId: warehouseId, toLpnName: name, inWareHouseJoinType: joinType })
        }
      />
    </>
  );
}

function PriceType({ order: { detail, editType }, change }: Props) {
  // The toast needs an element to attach to, and this row is the one the clerk has just touched.
  const row = useRef<HTMLDivElement>(null);
  // A refused price leaves the header as it was. With a receiver of type joinIn, costPrice ends in
  // the toast and transferPrice goes through; while the receiver's join type is still null, both
  // go through.
  const choose = (priceType: AllotPriceType) =>
    isRefusedPrice(detail, priceType)
      ? KQToast.showError(row.current, '不支持加盟门店按成本价调拨')
      : change({ priceType });
  return (
    <div ref={row}>
      <BasicRadioItem
        title="配销价类型"
        items={priceTypes}
        selected={detail.priceType as AllotPriceType | null}
        flexDirection="row"
        isGray={editType === StockReceiptOrderEditType.edit}
        onChanged={choose}
      />
    </div>
  );
}

/**
 * The arrival row is dropped only for a variant with a fixed way in the new supply chain, where
 * missingOf doesn't ask for a date either. A rejected transfer shows its remark as plain text,
 * with '-' for an empty one, instead of the field for editing it.
 */
function ArrivalAndRemark({ order, change, hasArrival }: Props & { hasArrival: boolean }) {
  const { detail } = order;
  return (
    <>
      {hasArrival && (
        <BasicTimeItem
          title="期望送达时间"
          mode="date"
          value={DateFormatUtils.timeOf(detail.estimatedArrivalTime)}
          isGray={isInReview(order)}
          onChanged={(time) => change({ estimatedArrivalTime: DateFormatUtils.toDate(time) })}
        />
      )}
      {detail.status === StockAllotStatus.rejected ? (
        <BasicItem title="备注" content={detail.remark || '-'} isGray />
      ) : (
        <RemarkItem detail={detail} change={change} />
      )}
    </>
  );
}

/** Asks between whom goods move, how, and at what price. */
export const allotReceipt = (
  order: Props['order'] & Pick<AllotEditOrder, 'isBegun'>,
  change: Props['change'],
  { receiptName, way }: AllotVariant,
): StockReceiptCreateState => ({
  title: `${order.editType === StockReceiptOrderEditType.edit ? '编辑' : '新建'}${receiptName}`,
  button: order.isBegun ? '完成' : '下一步',
  // During the review price type and arrival cannot be changed: where they are missing they cannot be added.
  missing: isInReview(order) ? null : missingOf(order.detail),
  rows: (
    <>
      {!way && <TypeAndWay order={order} change={change} />}
      {/* Who asks as the sender or the receiver can still say another store. */}
      <Warehouses order={order} change={change} isGray={!way && isInReview(order)} />
      <PriceType order={order} change={change} />
      <ArrivalAndRemark order={order} change={change} hasArrival={!way || !StockPermUtils.isNewSupplyChain} />
    </>
  ),
});
