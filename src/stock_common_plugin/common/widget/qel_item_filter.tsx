import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import { TimeRangeTextWidget } from '@/common_plugin/widget/time_range_filter/time_range_text_widget';

export interface QelItemFilterData<Value> {
  value: Value | null;
  text: string;
}

interface Props<Value> {
  /** Stands there while nothing is chosen. */
  title: string;
  value: Value | null;
  items: readonly QelItemFilterData<Value>[];
  /** Gets null for "全部", and the same value again where that is chosen. */
  onChanged: (value: Value | null) => void;
}

/** A filter by one of a few values, or by none. */
export function QelItemFilter<Value>({ title, value, items, onChanged }: Props<Value>) {
  const open = async (button: Element) => {
    const choice = await showChoicePopover<QelItemFilterData<Value>>(button, {
      choices: [{ value: null, text: '全部' }, ...items],
      textOf: ({ text }) => text,
      isChosen: (item) => item.value === value,
      label: title,
    });
    if (choice) onChanged(choice.value);
  };
  return (
    <TimeRangeTextWidget
      text={items.find((item) => item.value === value)?.text ?? title}
      onTap={open}
      isDark
    />
  );
}
