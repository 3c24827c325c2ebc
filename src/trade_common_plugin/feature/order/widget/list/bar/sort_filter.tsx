/*
 * Shows the current sort order as a button and reports another one when the clerk picks it. A
 * filter of type "sequence" switches on the tap itself; any other type opens an action sheet with
 * the titles of the options. Both ways end in the same check, so the caller hears only of a real
 * change. The selected option is held by the caller, and the button changes when new props arrive.
 */
import { KQActionSheet, KQIcon, KQIcons } from '@/qelkitplugins_ui';
import { TapButton } from '../../../../../common/widget/tap_button';
import type { KQTradeListSortFilter, KQTradeListSortFilterOption } from '../../../model/list/main_filter';
import style from './sort_filter.module.css';

interface Props<Option> {
  filter: KQTradeListSortFilter<Option>;
  selected: Option;
  /** Hears of another option than the selected one. */
  onSelect: (option: Option) => unknown;
}

/** How the list is sorted: one of several ways to choose from, or one of two that a tap changes between. */
export function KQTradeListSortFilterComponent<Option extends KQTradeListSortFilterOption>(
  props: Props<Option>,
) {
  const { filter, selected, onSelect } = props;
  const { type, options } = filter;
  const others = options.filter(({ identifier }) => identifier !== selected.identifier);
  // An index outside the options gives undefined, and the selected option is not among the others;
  // in both cases nothing is reported. With options A and B and B selected, a tap on a sequence
  // reports A.
  const select = (option: Option | undefined) => option && others.includes(option) && onSelect(option);
  const change = () =>
    type === 'sequence'
      ? select(others[0])
      : KQActionSheet.showActionSheet(
          '',
          options.map(({ title }) => title),
          (index) => select(options[index]),
        );
  return (
    <TapButton className={style.sort} onTap={change}>
      {selected.title}
      {type === 'category' ? (
        <KQIcon icon={KQIcons.sortDown} size={16} />
      ) : (
        <span
          className={style.arrows}
          data-first={selected.identifier === options[0]?.identifier || undefined}
        >
          <KQIcon icon={KQIcons.sortUp} size={16} />
          <KQIcon icon={KQIcons.sortDown} size={16} />
        </span>
      )}
    </TapButton>
  );
}
