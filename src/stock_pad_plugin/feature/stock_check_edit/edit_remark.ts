/*
 * Asks for a remark in a dialog that starts with the present one, and writes the answer to the
 * line, or to one lot of it, through row.change.
 */
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import type { EditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import type { Anchor } from '@/toolkit/page_container';
import { RemarkDialog } from '../../common/widget/remark_dialog';

/** Lets the clerk write a remark on a line, or on one of its lots. */
export async function editRemark(
  anchor: Anchor,
  line: CheckOrderGoods,
  row: GoodsRow<CheckOrderGoods>,
  lot: EditableLotCode | null = null,
) {
  const name = lot ? lot.lotCode : line.productName;
  const remark = await RemarkDialog.show(anchor, {
    remark: (lot ?? line).remark,
    placeholder: `正在给${name ?? ''}备注，最多可备注100字`,
  });
  // Only null stops here: an empty text goes on and replaces the old remark.
  if (remark === null) return;
  // The line may have changed behind the dialog, so the lot is found again by its code; if it is
  // gone, nothing is written.
  row.change((now) => {
    const part = lot ? now.editableLotCodes.find(({ lotCode }) => lotCode === lot.lotCode) : now;
    if (part) part.remark = remark;
    return now;
  });
}
