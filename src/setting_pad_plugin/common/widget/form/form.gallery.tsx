/*
 * Shows the form's rows and the dialog for lead times in the gallery, with plain component state
 * behind them. The rule in the state is turned into cells on each render; a row answers with a
 * partial rule, which is merged into the state, and the next render builds the cells anew. Arrow
 * rows take a longer way through `onChoose`, which waits for the cell's own `choose` before it
 * merges anything.
 */
import { useRef, useState } from 'preact/compat';
import { KQButton } from '@/qelkitplugins_ui';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { showBeforePrintTimeSelectDialog } from '../choice_dialog/before_print_time_select_dialog';
import type { FormCellModel } from './form_model';
import { FormView } from './form_view';
import { optionsCell } from './options_cell';

/**
 * `Rule` is derived from this value, so a field added here is at once one that a cell may change.
 */
const first = { name: '后厨', isOn: true, copies: 2, count: 1, isChecked: true, size: 58 };
type Rule = typeof first;

const sizes = [58, 80].map((id) => ({ id, title: `${id}mm` }));

/**
 * Covers each kind of cell, and some cases that strain the layout: a disabled switch, a very long
 * title with no value beside it, and a hint without a title, which still begins a new card.
 */
const cellsOf = (rule: Rule): FormCellModel<Partial<Rule>>[] => [
  { cellType: 'Hint', title: '基本信息' },
  { cellType: 'Input', title: '规则名', isRequired: true, value: rule.name, change: (name) => ({ name }) },
  { cellType: 'Switch', title: '自动打印', isOn: rule.isOn, change: (isOn) => ({ isOn }) },
  { cellType: 'Switch', title: '未开通', isOn: true, enabled: false, change: (isOn) => ({ isOn }) },
  {
    cellType: 'Check',
    title: '退款时打印',
    isChecked: rule.isChecked,
    change: (isChecked) => ({ isChecked }),
  },
  {
    cellType: 'Arrow',
    title: `自动打印 * 2张, 来源：${'PC 收银网页端、收银机/APP订单、扫码点单、'.repeat(3)}提货卡`,
    titleColor: 'var(--kq-text-secondary)',
    value: '',
    // Null stands for no change, so a tap here leaves the rule as it is.
    choose: async () => null,
  },
  { cellType: 'Hint', title: '' },
  optionsCell({
    title: '打印张数',
    options: [1, 2, 3].map((id) => ({ id, title: `${id}张` })),
    selectedId: [rule.copies],
    // The ids come as a list even for a single choice: choosing 3 gives `[3]`, and so `{ copies: 3
    // }`.
    change: ([copies]) => ({ copies }),
  }),
  {
    cellType: 'Stepper',
    title: '份数',
    count: rule.count,
    minCount: 1,
    maxCount: 5,
    change: (count) => ({ count }),
  },
  {
    cellType: 'SingleSelect',
    title: '纸张',
    value: '宽度',
    options: sizes,
    selectedId: rule.size,
    change: (size) => ({ size }),
  },
];

function Form() {
  const [rule, setRule] = useState(first);
  const form = useRef<HTMLDivElement>(null);
  // Merges into the latest state and not into the `rule` of this render, because an arrow row's
  // answer may arrive after other changes.
  const change = (changes: Partial<Rule>) => setRule((now) => ({ ...now, ...changes }));
  return (
    <div ref={form} style={{ width: 700, background: 'var(--kq-fill)' }}>
      <FormView
        cells={cellsOf(rule)}
        onChanged={change}
        onChoose={async (cell) => {
          const changes = await cell.choose({ anchor: form.current });
          if (changes) change(changes);
        }}
      />
    </div>
  );
}

function BeforePrintTimes() {
  const [times, setTimes] = useState({
    localDeliveryBeforePrintTime: 60 as number | null,
    selfTakeBeforePrintTime: null as number | null,
  });
  const place = useRef<HTMLDivElement>(null);
  const open = async () => {
    const changed = await showBeforePrintTimeSelectDialog(place.current, times);
    // Leaving the dialog without an answer keeps the times; an answer replaces both of them.
    if (changed) setTimes(changed);
  };
  return (
    <div ref={place}>
      <KQButton title="预约设置" size="normal" type="ghost" onPressed={open} />
    </div>
  );
}

export default {
  title: 'Form',
  states: {
    'every kind of row': () => <Form />,
    'lead times of booked orders': () => <BeforePrintTimes />,
  },
} satisfies GalleryEntry;
