/*
 * Draws up to two buttons for an order, one for the receipt diagnosis and one for its operations.
 * With a single operation the button carries its title and sends it at once; with several it opens
 * a list first and sends what is picked. Without operations the second button is left out.
 */
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { useOneAtATime } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import type { DetailButton } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import style from './right_btn_widget.module.css';

interface Props {
  operations: readonly DetailButton[];
  showPrintDiagnosis: boolean;
  dispatch: Dispatch;
}

/** What else can be done with the order: one thing by its name, several in a list. */
export function RightBtnWidget({ operations, showPrintDiagnosis, dispatch }: Props) {
  const [first, ...others] = operations;
  // The guard spans the popover and the dispatch, so a second tap while either is pending does
  // nothing.
  const [, choose] = useOneAtATime(async (button: Element) => {
    const chosen =
      others.length === 0
        ? first
        : await showChoicePopover(button, {
            choices: operations,
            textOf: ({ title }) => title ?? '',
            isChosen: () => false,
          });
    // Nothing goes out when the list yields no choice; a disabled operation does go out.
    if (chosen) await dispatch(OrderDetailAction.operate(chosen));
  });
  return (
    <div className={style.buttons}>
      {showPrintDiagnosis && (
        <TapButton onTap={() => dispatch(OrderDetailAction.printDiagnosis())}>小票AI诊断</TapButton>
      )}
      {first && <TapButton onTap={choose}>{others.length === 0 ? first.title : '更多'}</TapButton>}
    </div>
  );
}
