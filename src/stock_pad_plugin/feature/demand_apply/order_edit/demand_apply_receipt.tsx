import { useEffect, useRef } from 'preact/compat';
import { ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { BasicItem, BasicRadioItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import { KQToast } from '@/qelkitplugins_ui';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { ApplyPriceType } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { DemandApplyTemplate } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template';
import { SettlementWay } from '@/stock_common_plugin/feature/vendor/model/settlement_way';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../../common/widget/stock_receipt/create';
import { type DemandApplyOrder, type DemandApplyShop, isCostPriceAllowed } from './demand_apply_shop';
import { DemandApplyTemplatePage } from './demand_apply_template_page';

interface Props {
  detail: DemandApplyOrderDetail;
  shop: DemandApplyShop;
  /** A saved order keeps its price type. */
  isSaved: boolean;
  change: ChangeDetail<DemandApplyOrderDetail>;
}

const { costPrice, transferPrice } = ApplyPriceType;
const NO_PRICE_TYPE = '请选择调拨价类型';

const priceTypes = [
  { title: '按成本价', value: costPrice },
  { title: '自定义配销价', value: transferPrice },
];

function PriceTypeItem({ detail, shop, isSaved, change }: Props) {
  const row = useRef<HTMLDivElement>(null);
  const { allotPriceType, priceType } = detail;
  const isAllowed = isCostPriceAllowed(shop);
  // biome-ignore lint/correctness/useExhaustiveDependencies: said once, of the old order that is asked for again
  useEffect(() => {
    if (priceType !== 1 || allotPriceType !== null || isAllowed) return;
    const isFranchise = shop.joinType === ShopJoinType.joinIn;
    KQToast.showError(
      row.current,
      isFranchise ? '暂不支持加盟门店按成本价要货' : '先款后货仅支持自定义配销价',
    );
  }, []);
  const choose = (type: ApplyPriceType) => {
    if (type !== costPrice || isAllowed) return change({ allotPriceType: type });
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

const TemplateItem = ({ detail, change }: Props) => (
  <BasicItem
    title="要货模板"
    content={detail.templateName}
    placeholder="请选择模板（选填）"
    onPressed={async (row) => {
      if (detail.allotPriceType === null) return KQToast.showError(row, NO_PRICE_TYPE);
      const { templateNo, templateName } = detail;
      const now = templateNo
        ? new DemandApplyTemplate({ templateNo, templateName })
        : DemandApplyTemplate.notChoose;
      const chosen = await DemandApplyTemplatePage.show(row, now);
      if (chosen)
        change(
          chosen.templateNo
            ? { templateNo: chosen.templateNo, templateName: chosen.templateName }
            : { templateNo: null, templateName: null },
        );
    }}
  />
);

const ArrivalItem = ({ detail: { estimatedArrivalTime: day }, change }: Props) => (
  <BasicTimeItem
    title="期望送达时间"
    mode="date"
    value={day ? DateFormatUtils.timeOf(day) : null}
    onChanged={(time) => change({ estimatedArrivalTime: DateFormatUtils.toDate(time) })}
  />
);

/** Asks when goods are wanted, at which prices, and from which template. */
export function demandApplyReceipt(
  { detail, editType, isBegun, shop }: DemandApplyOrder,
  change: ChangeDetail<DemandApplyOrderDetail>,
): StockReceiptCreateState {
  const isSaved = editType === StockReceiptOrderEditType.edit;
  const props = { detail, shop, isSaved, change };
  const withoutPriceType = detail.allotPriceType === null ? NO_PRICE_TYPE : null;
  return {
    title: isSaved ? '编辑要货单' : '新建要货单',
    button: isBegun ? '完成' : '下一步',
    missing: detail.estimatedArrivalTime ? withoutPriceType : '请选择期望送达时间',
    rows: (
      <>
        <BasicTimeItem
          title="要货时间"
          mode="date"
          value={detail.businessTime}
          onChanged={(businessTime) => change({ businessTime })}
        />
        <ArrivalItem {...props} />
        <PriceTypeItem {...props} />
        <TemplateItem {...props} />
        <RemarkItem detail={detail} change={change} />
      </>
    ),
  };
}
