import { type ReactNode, useRef } from 'preact/compat';
import {
  CupertinoTextField,
  type CupertinoTextFieldProps,
  KQIcon,
  KQIcons,
  usePress,
} from '@/qelkitplugins_ui';
import style from './basic_item_widget.module.css';

interface Props {
  title: string;
  placeholder?: string;
  /** What stands in a row that is not typed into. */
  text?: string | null;
  /** Lets something be chosen. */
  onTap?: () => unknown;
  /** The row is typed into; its handlers get the field for what opens below it. */
  typed?: Omit<CupertinoTextFieldProps, 'onChanged' | 'onTap'> & {
    onChanged: (text: string, field: Element) => void;
    onTap?: (field: Element) => void;
  };
}

/** A row of a form: typed into, chosen, or only shown. */
export function BasicItemWidget({ title, placeholder = '', text, onTap, typed }: Props) {
  const field = useRef<HTMLDivElement>(null);
  const press = usePress(onTap);
  if (typed)
    return (
      <Row title={title}>
        <div ref={field} className={style.field}>
          <CupertinoTextField
            {...typed}
            className={style.input}
            placeholder={placeholder}
            aria-label={title}
            onChanged={(now) => typed.onChanged(now, field.current as Element)}
            onTap={() => typed.onTap?.(field.current as Element)}
          />
        </div>
      </Row>
    );
  const content = (
    <span className={style.text} data-empty={!text || undefined}>
      {text || placeholder}
    </span>
  );
  if (!onTap) return <Row title={title}>{content}</Row>;
  return (
    <button type="button" className={style.choice} {...press}>
      <Row title={title}>
        {content}
        <KQIcon icon={KQIcons.right} size={24} className={style.arrow} />
      </Row>
    </button>
  );
}

const Row = ({ title, children }: { title: string; children: ReactNode }) => (
  <span className={style.row}>
    <span className={style.title}>{title}</span>
    {children}
  </span>
);
