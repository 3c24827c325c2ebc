import type { ReactNode } from 'preact/compat';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { SettingCard } from '@/setting_common_plugin/common/widget/setting_rows';
import type { PintRulePageSelectType } from './print_rule_kinds';
import style from './rules_card.module.css';

interface Props {
  title?: string;
  tabs: readonly (readonly [PintRulePageSelectType, string])[];
  selected: PintRulePageSelectType | null;
  onSelect: (kind: PintRulePageSelectType) => unknown;
  /** At the right end of the tabs, such as a button. */
  action?: ReactNode;
  /** The rules of the chosen kind. */
  children: ReactNode;
}

/** The rules of a printer, with a tab for each kind that it can have. */
export const RulesCard = ({ title, tabs, selected, onSelect, action, children }: Props) => (
  <SettingCard title={title}>
    <div className={style.bar}>
      <SegmentedControl label="规则类型" segments={tabs} selected={selected} onSelect={onSelect} />
      <span className={style.action}>{action}</span>
    </div>
    <div className={style.rules}>{children}</div>
  </SettingCard>
);
