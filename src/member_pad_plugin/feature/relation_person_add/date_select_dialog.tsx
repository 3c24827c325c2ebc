/*
 * Opens a small modal with date wheels and hands the chosen day back as text. The wheels report
 * each change to a local variable, and only the confirm button reads it.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { QelDateTimeCombine } from '@/common_plugin/widget/date_time_picker/qel_date_time_combine';
import { KQNavigationBar, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/** The wheels would else begin in 1970. */
const earliest = new Date(1800, 0, 1);

export const DateSelectDialog = {
  /** Lets the clerk choose a birthday, as "1990-05-06"; null when he leaves without one. */
  showDateDialog(anchor: Anchor): Promise<string | null> {
    // Starts as today, so confirming without turning the wheels gives today's date.
    let selectedDate = new Date();
    return showModalPopup<string>(
      anchor,
      (dialog) => (
        <>
          <KQNavigationBar
            isBig={false}
            title="时间选择"
            leadingItems={[{ text: '取消', onPressed: () => dialog.close() }]}
            trailingItems={[
              { text: '确定', onPressed: () => dialog.close(DateFormatUtils.toDate(selectedDate)) },
            ]}
          />
          <div style={{ height: 240, padding: 16 }}>
            <QelDateTimeCombine
              minimumDate={earliest}
              onDateTimeChanged={(date) => {
                // A plain variable is enough: the confirm button reads it when pressed, so nothing
                // needs to be drawn again.
                selectedDate = date;
              }}
            />
          </div>
        </>
      ),
      { width: 400, height: 300 },
    );
  },
};
