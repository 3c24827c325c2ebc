/*
 * Shows the filter button and passes on what the clerk confirms in the sheet behind it. The sheet
 * gets the current choices to start from, and its confirmation closes it with a new set, which
 * goes to the caller. While disabled, the button still takes taps, but answers with a toast
 * instead of the sheet.
 */
import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { KQIcon, KQIcons, KQToast } from '@/qelkitplugins_ui';
import { TapButton } from '../../../../../common/widget/tap_button';
import type { SubFilterChoices, SubFilterGroup } from '../../../model/list/sub_filter';
import style from './sub_filter.module.css';
import { SubFilterModal } from './sub_filter_modal';

interface Props {
  groups: readonly SubFilterGroup[];
  choices: SubFilterChoices;
  enabled?: boolean;
  onDidSelectOptions: (choices: SubFilterChoices) => unknown;
}

/** "筛选", blue while something is chosen: opens the sheet with all groups. */
export function KQTradeListSubFilterComponent({
  groups,
  choices,
  enabled = true,
  onDidSelectOptions,
}: Props) {
  const open = async (button: Element) => {
    if (!enabled) return KQToast.show(button, '当前状态不支持筛选');
    const chosen = await showModalPush<SubFilterChoices>(
      button,
      (sheet) => <SubFilterModal groups={groups} choices={choices} onConfirm={sheet.close} />,
      {
        alignment: 'centerRight',
        barrierColor: 'rgba(0, 0, 0, 0.6)',
        size: { width: 440, height: '100%' },
      },
    );
    // An empty set of choices is an object and so counts as confirmed: that is how a reset reaches
    // the caller. Only a sheet closed without a result changes nothing.
    if (chosen) await onDidSelectOptions(chosen);
  };
  // Counts keys, not values, so a group without a restriction must be absent from the choices
  // rather than present with null.
  const look = Object.keys(choices).length > 0 ? 'active' : undefined;
  return (
    <TapButton className={style.button} onTap={open}>
      <span data-look={enabled ? look : 'off'}>
        筛选
        <KQIcon icon={KQIcons.filter} size={16} />
      </span>
    </TapButton>
  );
}
