/*
 * Lists the kinds behind a marked payment in a two-column table, inside a pop-up that 取消 closes.
 * It opens from a part in the breakdown of a figure, and shows the rows in the order it gets them.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQNavigationBar, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import type { PayDetailListItem } from './day_report_item';
import { type ReportColumn, ReportTable } from './report_table';

/**
 * Amounts arrive in fen: 5000 is shown as 50.00.
 */
const columns: ReportColumn<PayDetailListItem>[] = [
  { title: '类型', text: ({ name }) => name },
  { title: '金额（元）', align: 'right', text: ({ amount }) => AmountUtils.toYuanByFen(amount) },
];

/** Shows what marked payments were marked as. */
export const showMarkPayDetailList = (anchor: Anchor, items: readonly PayDetailListItem[]) =>
  showModalPopup(
    anchor,
    (popup) => (
      <>
        <KQNavigationBar
          isBig={false}
          title="标记收款明细"
          leadingItems={[]}
          trailingItems={[{ text: '取消', onPressed: popup.close }]}
        />
        <ReportTable columns={columns} rows={items} />
      </>
    ),
    { width: 720, height: 'auto' },
  );
