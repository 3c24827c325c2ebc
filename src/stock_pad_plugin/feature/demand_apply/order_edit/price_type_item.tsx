/*
 * Lets the clerk choose between cost price and a custom delivery price, and refuses cost price
 * where the shop may not have it. A choice goes out through change and comes back as the detail,
 * so the item holds no selection of its own. Refusals are told in a toast at the row.
 */
import { useEffect, useRef } from 'preact/compat';
import { ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { BasicRadioItem } from '@/common_plugin/widget/basic_item';
import { KQToast } from '@/qelkitplugins_ui';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { ApplyPriceType } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { SettlementWay } from '@/stock_common_plugin/feature/vendor/model/settlement_way';
import type { ChangeDetail } from '../../../common/widget/stock_receipt/create';
import { type DemandApplyShop, isCostPriceAllowed } from './demand_apply_shop';

interface Props {
  detail: DemandApplyOrderDetail;
  shop: DemandApplyShop;
  /** A saved order keeps its price type. */
  isSaved: boolean;
  change: ChangeDetail<DemandApplyOrderDetail>;
}

const { costPrice, transferPrice } = ApplyPriceType;

const priceTypes = [
  { title: '按成本价', value: costPrice },
  { title: '自定义配销价', value: transferPrice },
];

/** Whether the goods have cost prices, or some of their own. */
export function PriceTypeItem({ detail, shop, isSaved, change }: Props) {
  const row = useRef<HTMLDivElement>(null);
  const { allotPriceType, priceType } = detail;
  const isAllowed = isCostPriceAllowed(shop);
  // biome-ignore lint/correctness/useExhaustiveDependencies: said once, of the old order that is asked for again
  useEffect(() => {
    // Speaks only of an old order at cost price (1) whose type was not taken over: the renewed
    // header then has a null allotPriceType, and no radio is selected until the clerk chooses.
    if (priceType !== 1 || allotPriceType !== null || isAllowed) return;
    const isFranchise = shop.joinType === ShopJoinType.joinIn;
    KQToast.showError(
      row.current,
      isFranchise ? '暂不支持加盟门店按成本价要货' : '先款后货仅支持自定义配销价',
    );
  }, []);
  const choose = (type: ApplyPriceType) => {
    // The custom price is open to every shop. A refused cost price never reaches change, so the
    // earlier selection stays.
    if (type !== costPrice || isAllowed) return change({ allotPriceType: type });
    // Paying first is looked at before the kind of shop, so a franchise that pays first is told of
    // the payment.
    const paysFirst = shop.settlementWay === SettlementWay.moneyFirst;
    KQToast.showError(row.current, paysFirst ? '先款后货仅支持自定义配销价。' : '不支持加盟门店按成本价要货');
  };
  return (
    <div ref={row}>
      <BasicRadioItem
        title="配销价类型"
        items={priceTypes}
        selected={allotPriceType}
        flexDirection="row"
        isGray={isSaved}
        onChanged={choose}
      />
    </div>
  );
}
