import type { ReactNode } from 'preact/compat';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { SettingCard } from '@/setting_common_plugin/common/widget/setting_rows';
import type { PintRulePageSelectType } from './print_rule_kinds';
import style from './rules_card.module.css';

interface Props {
  title?: string;
  segments: readonly (readonly [PintRulePageSelectType, string])[];
  selected: PintRulePageSelectType | null;
  onSelect: (kind: PintRulePageSelectType) => unknown;
  /** Lets it hear of a tap on the selected tab, too. */
  hearsSelected?: boolean;
  /** At the right end of the tabs, such as a button. */
  action?: ReactNode;
  /** The rules of the chosen kind. */
  children: ReactNode;
}

/** The rules of a printer, with a tab for each kind that it can have. */
export const RulesCard = ({ title, action, children, ...tabs }: Props) => (
  <SettingCard title={title}>
    <div className={style.bar}>
      <SegmentedControl label="规则类型" {...tabs} />
      <span className={style.action}>{action}</span>
    </div>
    <div className={style.rules}>{children}</div>
  </SettingCard>
);
