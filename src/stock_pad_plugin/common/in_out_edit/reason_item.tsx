/*
 * Shows the present reason of an order and lets the clerk pick another from a list loaded on
 * demand. The row holds only that list; the choice itself belongs to the parent, which gets it
 * through `onChosen` and passes it back as `content` and `chosen`.
 */
import { useRef } from 'preact/compat';
import { BasicItem } from '@/common_plugin/widget/basic_item';
import { KQLoading } from '@/qelkitplugins_ui';
import type { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { CustomType } from '@/stock_common_plugin/feature/inout/model/custom_type';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { CustomTypeView } from '@/stock_common_plugin/feature/inout/widget/custom_type_view';
import type { Id } from '@/toolkit/model';

interface Props {
  /** As "出库原因". */
  title: string;
  bizType: StockOrderBizType;
  content: string | null | undefined;
  /** The id of the present one. */
  chosen: Id | null;
  isGray?: boolean;
  onChosen(reason: CustomType): void;
}

/** The row with the reason of an order. The shop's reasons are asked for once, by the first tap. */
export function ReasonItem({ title, bizType, content, chosen, isGray = false, onChosen }: Props) {
  // A ref, as the list is never drawn by this row and its arrival needs no new render.
  const types = useRef<CustomType[] | null>(null);
  const choose = async (row: Element) => {
    // Only a list that arrived is kept: after a failure or an empty-handed reply the ref is still
    // null, so the next tap asks again.
    types.current ??= await KQLoading.reading(row, () => CustomTypeService.customTypeQuery(bizType));
    if (!types.current) return;
    const reason = await CustomTypeView.show(row, `选择${title}`, types.current, chosen);
    if (reason) onChosen(reason);
  };
  return (
    <BasicItem
      title={title}
      content={content}
      placeholder={`请选择${title}`}
      isGray={isGray}
      onPressed={choose}
    />
  );
}
