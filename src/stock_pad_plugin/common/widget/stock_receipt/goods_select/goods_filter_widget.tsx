/*
 * Shows the current availability status on a button and offers both statuses in a popover anchored
 * to it. The choice goes to onSelect, and the text on the button follows only when the caller
 * passes the new status back as selected.
 */
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import {
  GoodsAvailableStatus,
  goodsAvailableStatusNames,
} from '@/stock_common_plugin/common/definition/goods_available_status';
import style from './goods_select.module.css';

interface Props {
  selected: GoodsAvailableStatus;
  onSelect: (status: GoodsAvailableStatus) => unknown;
}

/** Shows all goods, or only those that can be picked. */
export const GoodsFilterWidget = ({ selected, onSelect }: Props) => {
  const choose = async (anchor: HTMLElement) => {
    const status = await showChoicePopover(anchor, {
      choices: [GoodsAvailableStatus.onlyAvailable, GoodsAvailableStatus.all],
      textOf: (choice) => goodsAvailableStatusNames[choice],
      isChosen: (choice) => choice === selected,
      width: 160,
    });
    // Null means that nothing was chosen, so the filter stays as it is. The comparison is with
    // null, so a status with a falsy value would still be passed on.
    if (status !== null) await onSelect(status);
  };
  return (
    <button
      type="button"
      className={style.available}
      {...usePress(({ currentTarget }) => choose(currentTarget))}
    >
      {goodsAvailableStatusNames[selected]}
      <KQIcon icon={KQIcons.down} size={16} />
    </button>
  );
};
