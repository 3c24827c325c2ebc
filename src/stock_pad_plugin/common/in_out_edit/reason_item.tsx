import { useRef } from 'preact/compat';
import { BasicItem } from '@/common_plugin/widget/basic_item';
import { KQLoading } from '@/qelkitplugins_ui';
import type { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { CustomType } from '@/stock_common_plugin/feature/inout/model/custom_type';
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { CustomTypeView } from '@/stock_common_plugin/feature/inout/widget/custom_type_view';
import type { ChangeDetail } from '../widget/stock_receipt/create';

interface Props {
  /** As "出库原因". */
  title: string;
  bizType: StockOrderBizType;
  /** What the shown reason leaves out at its beginning. */
  prefix: string;
  detail: StockInOutOrderDetailModel;
  isGray: boolean;
  change: ChangeDetail<StockInOutOrderDetailModel>;
}

/** The row with the reason of an order. The shop's reasons are asked for once, by the first tap. */
export function ReasonItem({ title, bizType, prefix, detail, isGray, change }: Props) {
  const types = useRef<CustomType[] | null>(null);
  const choose = async (row: Element) => {
    types.current ??= await KQLoading.reading(row, () => CustomTypeService.customTypeQuery(bizType));
    if (!types.current) return;
    const reason = await CustomTypeView.show(row, `选择${title}`, types.current, detail.customType);
    if (reason) change({ businessDetailName: reason.name, customType: reason.id });
  };
  return (
    <BasicItem
      title={title}
      content={detail.businessDetailName?.replace(prefix, '')}
      placeholder={`请选择${title}`}
      isGray={isGray}
      onPressed={choose}
    />
  );
}
