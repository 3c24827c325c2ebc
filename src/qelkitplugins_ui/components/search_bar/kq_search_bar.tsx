import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { type FocusNode, hideSoftKeyboard, TextEditingController, useText } from '@/toolkit/text';
import { useLatest } from '@/toolkit/use_latest';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import { KQIcon } from '../icon/kq_icon';
import { type KQIconCode, KQIcons } from '../icon/kq_icons';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import style from './kq_search_bar.module.css';

export type SearchBarSize = 'normal' | 'big';

export interface KQSearchBarProps {
  placeHolder: string;
  /** What the box starts with; read once. Give the bar another `key` to start it anew. */
  searchText?: string;
  textEditingController?: TextEditingController;
  focusNode?: FocusNode;
  /** Default: `KQSearchBar.defaultSize`. */
  searchBarSize?: SearchBarSize;
  /** Whether "取消" stands beside the box. Default: once there has been a text, until it is tapped. */
  showCancelBtnChange?: boolean;
  /** Told the text after each change, by whomever, except the emptying by "取消". */
  inputingCallback?: (text: string) => void;
  inputSubmitted?: (text: string) => void;
  clickClearCallback?: () => void;
  clickScanCallback?: () => void;
  clickCancel?: () => void;
}

/** What it tells of its text is without the blanks around it, which keyboards and chats leave there. */
export function KQSearchBar(props: KQSearchBarProps) {
  const { searchBarSize: size = KQSearchBar.defaultSize, clickScanCallback, showCancelBtnChange } = props;
  const [controller] = useState(() => props.textEditingController ?? new TextEditingController());
  const { isEditing, cancel } = useReportedText(controller, props);
  const pressCancel = usePress(cancel);
  const hasText = useText(controller) !== '';
  const clear = () => {
    controller.clear();
    props.clickClearCallback?.();
  };
  const iconSize = size === 'big' ? 24 : 20;
  return (
    <div className={style.bar} data-size={size}>
      <div className={style.box}>
        <KQIcon icon={KQIcons.search} size={iconSize} className={style.search} />
        <CupertinoTextField
          controller={controller}
          focusNode={props.focusNode}
          className={style.field}
          placeholder={props.placeHolder}
          textInputAction="search"
          onSubmitted={(text) => props.inputSubmitted?.(text.trim())}
        />
        {!hasText && clickScanCallback && (
          <IconButton label="扫码" icon={KQIcons.scan} size={iconSize} onPress={clickScanCallback} />
        )}
        {hasText && <IconButton label="清空" icon={KQIcons.clear} size={iconSize} onPress={clear} />}
      </div>
      {(showCancelBtnChange ?? isEditing) && (
        <button type="button" className={style.cancel} {...keepFocus} {...pressCancel}>
          取消
        </button>
      )}
    </div>
  );
}

/** The size of bars that name none. */
KQSearchBar.defaultSize = 'normal' as SearchBarSize;

interface IconButtonProps {
  label: string;
  icon: KQIconCode;
  size: number;
  onPress: () => void;
}

const IconButton = ({ label, icon, size, onPress }: IconButtonProps) => (
  <button type="button" className={style.button} aria-label={label} {...keepFocus} {...usePress(onPress)}>
    <KQIcon icon={icon} size={size} />
  </button>
);

/** Reports the text as it changes, and keeps whether it ever did since the start or the last cancelling. */
function useReportedText(controller: TextEditingController, props: KQSearchBarProps) {
  const [isEditing, setIsEditing] = useState(false);
  const latest = useLatest(props);
  const started = useRef(false);
  const cancelling = useRef(false);
  useLayoutEffect(() => {
    const report = () => {
      if (cancelling.current) return;
      setIsEditing(true);
      latest.current.inputingCallback?.(controller.text.trim());
    };
    const { searchText } = latest.current;
    if (searchText && !started.current) {
      controller.text = searchText;
      report();
    }
    started.current = true;
    return controller.subscribe(report);
  }, [controller, latest]);
  const cancel = () => {
    hideSoftKeyboard();
    cancelling.current = true;
    controller.clear();
    cancelling.current = false;
    setIsEditing(false);
    props.clickCancel?.();
  };
  return { isEditing, cancel };
}
