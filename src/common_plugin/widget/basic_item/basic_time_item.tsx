import { useEffect, useRef, useState } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { dateOf, partsOf } from '@/common_plugin/widget/date_time_picker/date_parts';
import {
  QelDateTimeCombine,
  type QelDateTimeCombineProps,
} from '@/common_plugin/widget/date_time_picker/qel_date_time_combine';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './basic_item.module.css';

interface Props extends Omit<QelDateTimeCombineProps, 'initialDateTime' | 'onDateTimeChanged' | 'onBack'> {
  title: string;
  /** In milliseconds since 1970. */
  value: number | null;
  placeholder?: string;
  isGray?: boolean;
  /** Nothing later can be chosen than the moment in which the wheels open. */
  untilNow?: boolean;
  onChanged: (time: number) => void;
}

/** A row with a date, or with a date and a time. A tap opens its wheels below it. */
export function BasicTimeItem(props: Props) {
  const { title, value, placeholder = '请选择', isGray, onChanged, ...picking } = props;
  const { untilNow, mode = 'dateAndTime', ...given } = picking;
  const limits = untilNow ? { ...given, maximumDate: new Date() } : given;
  const [expanded, setExpanded] = useState(false);
  const picker = useRef<HTMLDivElement>(null);
  // In a long form the wheels would open below its end, where nobody sees them.
  useEffect(() => {
    if (expanded) picker.current?.scrollIntoView({ block: 'nearest' });
  }, [expanded]);
  const textOf = mode === 'date' ? DateFormatUtils.toDate : DateFormatUtils.toDateAndTime;
  const text = textOf(value);
  // Wheels that stand on another time than the row would send that with their next turn: they begin anew.
  const wheels = useRef({ text, run: 0 });
  if (wheels.current.text !== text) wheels.current = { text, run: wheels.current.run + 1 };
  const turn = (date: Date) => {
    wheels.current.text = textOf(date.getTime());
    onChanged(date.getTime());
  };
  const toggle = () => {
    setExpanded(!expanded);
    if (expanded || value === null) return;
    // A limit can lie behind the time by now: what the wheels then show is what counts.
    const shown = dateOf(partsOf(new Date(value)), limits);
    if (textOf(shown.getTime()) !== text) turn(shown);
  };
  return (
    <div className={style.item} data-gray={isGray || undefined}>
      <button
        type="button"
        className={style.row}
        aria-expanded={expanded}
        aria-disabled={isGray || undefined}
        {...usePress(!isGray && toggle)}
      >
        <span>{title}</span>
        <span className={style.value} data-empty={value === null || undefined}>
          {text ?? placeholder}
        </span>
        {!isGray && <KQIcon icon={KQIcons.right} size={20} className={style.arrow} />}
      </button>
      {expanded && (
        <div ref={picker} className={style.picker}>
          <QelDateTimeCombine
            key={wheels.current.run}
            {...limits}
            mode={mode}
            initialDateTime={value === null ? null : new Date(value)}
            onDateTimeChanged={turn}
            onBack={toggle}
          />
        </div>
      )}
    </div>
  );
}
