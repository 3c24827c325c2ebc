import type { Loaded } from '@/common_plugin/load/loaded';
import { KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import type { EffectContext } from '@/toolkit/page_store';

/** The rules that the clerk has ticked or unticked. All others are as the server has them. */
export type RuleTicks = ReadonlyMap<Id, boolean>;

/** The rules that the printer is to print by. */
export const tickedRules = <Rule extends { id: Id }>(
  rules: readonly Rule[] | null,
  ticks: RuleTicks,
  isBound: (rule: Rule) => boolean,
): ReadonlySet<Id> =>
  new Set(rules?.filter((rule) => ticks.get(rule.id) ?? isBound(rule)).map(({ id }) => id));

/**
 * Whether all rules are known, and says so when they aren't. Saving takes every rule from the printer that isn't sent:
 * also one that has been made for it just now, as long as the list is the old one.
 */
export function needRules({ anchor, dispatch }: EffectContext<unknown>, rules: Loaded): boolean {
  const { isLoading, error } = rules;
  if (isLoading) KQToast.show(anchor, '数据加载中请稍后重试');
  else if (error) {
    // On a small screen the button that asks again is out of sight.
    void dispatch(rules.reload());
    KQToast.show(anchor, '查询打印机规则失败，请重试');
  }
  return !isLoading && !error;
}
