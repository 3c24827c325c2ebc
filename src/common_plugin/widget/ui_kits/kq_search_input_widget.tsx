import { useState } from 'preact/compat';
import { KQSearchBar } from '@/qelkitplugins_ui';
import { TextEditingController, useText } from '@/toolkit/text';
import style from './kq_search_input_widget.module.css';

interface Props {
  placeholder: string;
  /** Lets others write into the box, as a scan does. */
  textEditingController?: TextEditingController;
  /** Told the text after each change. */
  inputingCallback?: (text: string) => void;
  inputSubmitted: (text: string) => void;
  clickCancel: () => void;
}

/** A search box in a form: from the first tap into it on, or the first text, "取消" stands there. */
export function KQSearchInputWidget(props: Props) {
  const { placeholder, inputingCallback, inputSubmitted, clickCancel } = props;
  const [controller] = useState(() => props.textEditingController ?? new TextEditingController());
  const hasText = useText(controller) !== '';
  const [isSearching, setIsSearching] = useState(false);
  const cancel = () => {
    setIsSearching(false);
    clickCancel();
  };
  return (
    <form
      className={style.form}
      onSubmit={(event) => event.preventDefault()}
      onFocus={() => setIsSearching(true)}
    >
      <KQSearchBar
        placeHolder={placeholder}
        textEditingController={controller}
        searchBarSize="normal"
        showCancelBtnChange={isSearching || hasText || undefined}
        inputingCallback={inputingCallback}
        inputSubmitted={inputSubmitted}
        clickCancel={cancel}
      />
    </form>
  );
}
