/*
 * Shows what has been printed, in the order of the kept papers. Printer reads them through useKept
 * and gives each to PaperView, which draws a line of text as it is and a line of parts as one span
 * a part.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { useKept } from '../host/kept';
import { type Paper, papers } from '../host/printer';
import controls from '../view/controls.module.css';
import style from './printer.module.css';
import { panelSection } from './section';

const time = (at: number) => DateFormatUtils.formatDate(at, 'HH:mm:ss');

const PaperView = ({ paper: { title, lines, at } }: { paper: Paper }) => (
  <article className={style.paper} aria-label={title}>
    <header>
      <strong>{title}</strong> {time(at)}
    </header>
    {lines.map((line, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a printed line never moves
      <p key={index}>
        {typeof line === 'string' ? line : line.map((part) => <span key={part}>{part}</span>)}
      </p>
    ))}
  </article>
);

function Printer() {
  const printed = useKept(papers);
  if (printed.length === 0) return <p className={controls.none}>还没有打印过</p>;
  // Time and title together make the key, as two papers printed at the same moment would share the
  // time.
  return (
    <div className={style.tray}>
      {printed.map((paper) => (
        <PaperView key={`${paper.at} ${paper.title}`} paper={paper} />
      ))}
    </div>
  );
}

export default panelSection({ title: '打印机', order: 35, View: Printer });
