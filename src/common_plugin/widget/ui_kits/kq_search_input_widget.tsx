import { useState } from 'preact/compat';
import { KQSearchBar } from '@/qelkitplugins_ui';
import style from './kq_search_input_widget.module.css';

interface Props {
  placeholder: string;
  /** Told the text after each change. */
  inputingCallback?: (text: string) => void;
  inputSubmitted: (text: string) => void;
  clickCancel: () => void;
}

/** A search box in a form: from the first tap into it on, "取消" stands beside it. */
export function KQSearchInputWidget({ placeholder, inputingCallback, inputSubmitted, clickCancel }: Props) {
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
        searchBarSize="normal"
        showCancelBtnChange={isSearching}
        inputingCallback={inputingCallback}
        inputSubmitted={inputSubmitted}
        clickCancel={cancel}
      />
    </form>
  );
}
