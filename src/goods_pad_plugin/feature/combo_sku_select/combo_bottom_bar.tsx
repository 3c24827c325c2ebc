/*
 * Draws the foot of the combo page from the page's state and keeps none of its own. The stepper
 * and the confirm button only dispatch actions, and the new number comes back through `state`.
 */
import { selectedPropNames } from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_convert';
import {
  ComboSkuSelectAction,
  type ComboSkuSelectState,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_state';
import { KQButton, KQStepperView } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import style from './combo_bottom_bar.module.css';

interface Props {
  state: ComboSkuSelectState;
  dispatch: Dispatch;
}

/** What is chosen, how many, and the way on. In half of the host's modal these stand below each other. */
export const ComboBottomBar = ({ state, dispatch }: Props) => {
  const { subItem, stepperValue, isPageModalHalfMode, themeColor } = state;
  const { isPageModal, showStepper, stepperMax } = subItem;
  // The stepper reports a text. Number('') is 0, so an empty text has to be refused before the
  // check for whole numbers; "1.5" fails that check, and "3" is stored as 3.
  const setNumber = (text: string) => {
    const count = Number(text);
    if (text && Number.isInteger(count)) dispatch(ComboSkuSelectAction.update({ stepperValue: count }));
  };
  // With a maximum of 1 there is no number to choose, so the stepper is left out. Without a
  // maximum it ends at 999, and without a value it shows 1.
  return (
    <footer className={style.bar} data-half={(isPageModal && isPageModalHalfMode) || undefined}>
      <p className={style.chosen}>已选：{selectedPropNames(state)}</p>
      {showStepper && stepperMax !== 1 && (
        <KQStepperView
          type="Square"
          value={String(stepperValue ?? 1)}
          minValue="1"
          maxValue={String(stepperMax ?? 999)}
          readOnly
          keyboardEdit={false}
          minInputWidth={30}
          stepperHeight={48}
          onChanged={setNumber}
        />
      )}
      <div className={style.confirm}>
        <KQButton
          title="确定"
          size="large2x"
          type="fill"
          expanded
          customStyle={{
            backgroundColor: themeColor,
            highlightBackgroundColor: themeColor,
            disableBackgroundColor: themeColor,
          }}
          onPressed={() => dispatch(ComboSkuSelectAction.confirmSelectedSkuItem())}
        />
      </div>
    </footer>
  );
};
