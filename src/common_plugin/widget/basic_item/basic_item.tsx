import type { ReactNode } from 'preact/compat';
import { CupertinoTextField, KQIcon, KQIcons, useOneAtATime, usePress } from '@/qelkitplugins_ui';
import { useTextEditingController } from '@/toolkit/text';
import style from './basic_item.module.css';

interface Props {
  title: string;
  content?: string | null;
  /** Stands there in place of an empty content. */
  placeholder?: string;
  /** Shown in grey, and cannot be tapped. */
  isGray?: boolean;
  /** Asks for another content. Gets the row, to open something beside it. */
  onPressed?: (row: Element) => unknown;
}

/** A row of a form: a title and a text, that a tap may ask for. */
export function BasicItem({ title, content, placeholder = '', isGray, onPressed }: Props) {
  const [, press] = useOneAtATime(onPressed);
  const canPress = !!onPressed && !isGray;
  const row = usePress(canPress && (({ currentTarget }) => press(currentTarget)));
  return (
    <div className={style.item} data-gray={isGray || undefined}>
      <button type="button" className={style.row} aria-disabled={!canPress || undefined} {...row}>
        <span>{title}</span>
        <span className={style.value} data-empty={!content || undefined}>
          {content || placeholder}
        </span>
        {canPress && <KQIcon icon={KQIcons.right} size={20} className={style.arrow} />}
      </button>
    </div>
  );
}

interface InputProps {
  title: string;
  content: string | null;
  placeholder?: string;
  /** Lines that are there to write in. */
  maxLines?: number;
  lengthLimit?: number;
  /** Told the text after each change. */
  onChanged: (text: string) => void;
  /** Stands below the text. */
  children?: ReactNode;
}

/** A row with a text to type, such as a remark. */
export const BasicInputItem = ({ maxLines = 1, lengthLimit, title, ...props }: InputProps) => (
  <BasicRow title={title}>
    <div style={{ display: 'grid', height: maxLines * 20 }}>
      <CupertinoTextField
        controller={useTextEditingController(props.content ?? '')}
        placeholder={props.placeholder}
        aria-label={title}
        textAlignVertical="top"
        textInputAction="done"
        maxLines={maxLines === 1 ? 1 : null}
        maxLength={lengthLimit}
        onChanged={props.onChanged}
      />
    </div>
    {props.children}
  </BasicRow>
);

interface RowProps {
  title: string;
  isGray?: boolean;
  /** Of a control that is higher than a line of text, and that the title stands beside. */
  controlHeight?: number;
  children: ReactNode;
}

/** A row whose content answers by itself. */
export const BasicRow = ({ title, isGray, controlHeight, children }: RowProps) => (
  <div className={style.item} data-gray={isGray || undefined}>
    <div className={style.row}>
      <span style={{ lineHeight: controlHeight && `${controlHeight}px` }}>{title}</span>
      <div>{children}</div>
    </div>
  </div>
);
