import type { ReactNode } from 'preact/compat';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import type { PintRulePageSelectType } from './print_rule_kinds';
import style from './rule_tab_bar.module.css';

interface Props {
  tabs: readonly (readonly [PintRulePageSelectType, string])[];
  selected: PintRulePageSelectType | null;
  onSelect: (kind: PintRulePageSelectType) => unknown;
  /** At the right end, such as a button. */
  children?: ReactNode;
}

/** The kinds of rules that a printer can have, above the rules of the chosen one. */
export const RuleTabBar = ({ tabs, selected, onSelect, children }: Props) => (
  <div className={style.bar}>
    <SegmentedControl label="规则类型" segments={tabs} selected={selected} onSelect={onSelect} />
    <span className={style.more}>{children}</span>
  </div>
);
