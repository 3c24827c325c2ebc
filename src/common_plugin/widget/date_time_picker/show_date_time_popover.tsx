import { KQNavigationBar } from '@/qelkitplugins_ui';
import type { Anchor, LayerView } from '@/toolkit/page_container';
import { type PopoverDirection, showPopover } from '../ui_kits/popover/show_popover';
import { type DateLimits, dateOf, partsOf } from './date_parts';
import { QelDateTimeCombine } from './qel_date_time_combine';

interface Options extends DateLimits {
  /** Asks to confirm, under this title; else each turn of a wheel counts at once. */
  showConfirmButton?: boolean;
  title?: string;
  /** Default: on the right of the anchor. */
  direction?: PopoverDirection;
}

/**
 * Lets the user choose a day beside the tapped control; it is reported at midnight. Resolves with true when he
 * confirmed it.
 *
 *     await showDateTimePopover(cell, line.date, (date) => dispatch(changeDate(date)), { maximumDate: new Date() });
 */
export async function showDateTimePopover(
  anchor: Anchor,
  initialDateTime: Date,
  onDateTimeChanged: (date: Date) => void,
  { showConfirmButton = false, title = '选择日期', direction = 'right', ...limits }: Options = {},
): Promise<boolean> {
  const report = (date: Date) =>
    onDateTimeChanged(new Date(date.getFullYear(), date.getMonth(), date.getDate()));
  const wheels = (onChanged: (date: Date) => void) => (
    <div style={{ height: 120 }}>
      <QelDateTimeCombine initialDateTime={initialDateTime} onDateTimeChanged={onChanged} {...limits} />
    </div>
  );
  const withButtons: LayerView<boolean> = (popover) => {
    // What the wheels show from the beginning, too.
    let chosen = dateOf(partsOf(initialDateTime), limits);
    const confirm = () => {
      report(chosen);
      popover.close(true);
    };
    return (
      <>
        <KQNavigationBar
          isBig={false}
          title={title}
          leadingItems={[{ text: '取消', onPressed: () => popover.close(false) }]}
          trailingItems={[{ text: '确定', onPressed: confirm }]}
        />
        {wheels((date) => {
          chosen = date;
        })}
      </>
    );
  };
  const isConfirmed = await showPopover<boolean>(
    anchor,
    showConfirmButton ? withButtons : () => wheels(report),
    { direction, width: 300, arrowDxOffset: direction === 'right' ? -50 : 0 },
  );
  return isConfirmed === true;
}
