/*
 * Draws one print rule in one of two shapes: a row that is itself a button, or a checkbox with an
 * optional arrow beside it.
 */
import { KQCheckCell, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './print_rule_row.module.css';

interface Props {
  name: string;
  /** "购物小票、退货(款)小票" */
  tickets: string;
  /** Given, the rule can be ticked. */
  isSelected?: boolean;
  onSelect?: (isSelected: boolean) => unknown;
  /** Opens the rule's own page, from an arrow. */
  onOpen?: () => unknown;
}

/** A print rule in a list. */
export const PrintRuleRow = ({ name, tickets, isSelected, onSelect, onOpen }: Props) => {
  const subtitle = tickets ? `小票类型：${tickets}` : undefined;
  // Stays above the branch: hooks must run in the same order at each drawing, so it is called even
  // when no arrow uses the result.
  const press = usePress(onOpen);
  // `false` means an unticked rule and still gets its checkbox. Testing for falsy values here
  // would turn unticked rows into plain buttons.
  if (isSelected === undefined)
    return (
      <button type="button" className={style.row} {...press}>
        <span className={style.text}>
          <span className={style.name}>{name}</span>
          {subtitle && <span className={style.tickets}>{subtitle}</span>}
        </span>
        <KQIcon icon={KQIcons.right} size={20} />
      </button>
    );
  return (
    <div className={style.choice}>
      <KQCheckCell
        style="leftCheckBox"
        title={name}
        subtitle={subtitle}
        isSelected={isSelected}
        onChanged={onSelect}
      />
      {onOpen && (
        <button type="button" className={style.arrow} aria-label={`编辑${name}`} {...press}>
          <KQIcon icon={KQIcons.right} size={20} />
        </button>
      )}
    </div>
  );
};
