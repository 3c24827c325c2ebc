import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import style from './main_filter.module.css';

interface Choices<Key> {
  options: readonly (readonly [key: Key, title: string])[];
  selected: Key;
  onSelect: (key: Key) => unknown;
}

interface Props {
  tabs: Choices<string>;
  /** Those of the selected tab; none until they are known. */
  chips: Choices<number>;
}

/** The tabs above a list of orders, and the chips of the selected one. */
export const KQTradeListMainFilterComponent = ({ tabs, chips }: Props) => (
  <div className={style.filter}>
    <SegmentedControl
      label="订单分类"
      look="tabs"
      segments={tabs.options}
      selected={tabs.selected}
      onSelect={tabs.onSelect}
    />
    <div className={style.chips}>
      <SegmentedControl
        label="快捷筛选"
        look="chips"
        segments={chips.options}
        selected={chips.selected}
        onSelect={chips.onSelect}
      />
    </div>
  </div>
);
