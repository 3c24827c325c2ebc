/*
 * Builds the header form of an application: title, button, the message for what is still missing,
 * and the rows. It holds no state of its own. The rows show the detail they are given and report
 * just the changed fields through change. The price type comes before the template, both on the
 * screen and as a condition for choosing one.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { BasicItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import { KQToast } from '@/qelkitplugins_ui';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { DemandApplyTemplate } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../../common/widget/stock_receipt/create';
import type { DemandApplyOrder } from './demand_apply_shop';
import { DemandApplyTemplatePage } from './demand_apply_template_page';
import { PriceTypeItem } from './price_type_item';

interface Props {
  detail: DemandApplyOrderDetail;
  change: ChangeDetail<DemandApplyOrderDetail>;
}

const NO_PRICE_TYPE = '请选择调拨价类型';

const TemplateItem = ({ detail, change }: Props) => (
  <BasicItem
    title="要货模板"
    content={detail.templateName}
    placeholder="请选择模板（选填）"
    onPressed={async (row) => {
      // Without a price type the template page doesn't open, and the row shows the same message
      // that blocks the form.
      if (detail.allotPriceType === null) return KQToast.showError(row, NO_PRICE_TYPE);
      const { templateNo, templateName } = detail;
      // The page is told the present choice, with notChoose standing for an order without a
      // template.
      const now = templateNo
        ? new DemandApplyTemplate({ templateNo, templateName })
        : DemandApplyTemplate.notChoose;
      const chosen = await DemandApplyTemplatePage.show(row, now);
      // No answer leaves the header alone. An answer without a number means no template and clears
      // number and name together, so that no name is left without its number.
      if (chosen)
        change(
          chosen.templateNo
            ? { templateNo: chosen.templateNo, templateName: chosen.templateName }
            : { templateNo: null, templateName: null },
        );
    }}
  />
);

const ArrivalItem = ({ detail, change }: Props) => (
  <BasicTimeItem
    title="期望送达时间"
    mode="date"
    value={DateFormatUtils.timeOf(detail.estimatedArrivalTime)}
    onChanged={(time) => change({ estimatedArrivalTime: DateFormatUtils.toDate(time) })}
  />
);

/** Asks when goods are wanted, at which prices, and from which template. */
export function demandApplyReceipt(
  { detail, editType, isBegun, shop }: DemandApplyOrder,
  change: ChangeDetail<DemandApplyOrderDetail>,
): StockReceiptCreateState {
  // A copy isn't saved in this sense, so it is titled as new.
  const isSaved = editType === StockReceiptOrderEditType.edit;
  const props = { detail, change };
  // The arrival date is asked for first. This message appears only once the date is there, and
  // null lets the form go on.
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
        <PriceTypeItem {...props} shop={shop} isSaved={isSaved} />
        <TemplateItem {...props} />
        <RemarkItem {...props} />
      </>
    ),
  };
}
