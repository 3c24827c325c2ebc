import { type PopoverDirection, showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import type { Anchor } from '@/toolkit/page_container';
import style from './serial_nos_list_widget.module.css';

/** The serial numbers of one line. */
export const SerialNosListWidget = ({ serialNos }: { serialNos: readonly string[] }) => (
  <section>
    <h2 className={style.title}>查看唯一码</h2>
    <ul>
      {serialNos.map((serialNo) => (
        <li key={serialNo} className={style.row}>
          {serialNo}
        </li>
      ))}
    </ul>
  </section>
);

/** Shows them beside the link that was tapped. */
export const showSerialNos = (link: Anchor, serialNos: readonly string[], direction?: PopoverDirection) =>
  showPopover(link, () => <SerialNosListWidget serialNos={serialNos} />, {
    direction,
    constraints: { minWidth: 160, maxWidth: 240, minHeight: 88 },
  });
