/*
 * Lists the shop's receipt rules and opens them for viewing or adding. All of the shop's rules are
 * loaded, and the view picks the receipt rules from them. Whenever a page opened from here is
 * done, the list is read again through the same `refresh` that a pull on the list uses.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { KQEmptyView, KQLoading, KQRefresh } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { SettingCard } from '@/setting_common_plugin/common/widget/setting_rows';
import {
  actionTypes,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import { type PrintRuleItemData, ruleKey } from '../../common/model/print_rule_item_data';
import { openAddRule, PintRulePageSelectType } from '../../common/print_rules/print_rule_kinds';
import { PrintRuleRow } from '../../common/print_rules/print_rule_row';
import { isReceiptRule, openRule, queryShopRules, ticketsOf } from '../../common/print_rules/shop_rules';
import { SettingPage } from '../../common/widget/setting_page';

/**
 * Feeds the page's first load as well as each reload.
 */
const rules = loads('rules', queryShopRules);

/**
 * Keeps the rules unfiltered, because `ticketsOf` is given the whole list.
 */
class ReceiptListV2State {
  rules = rules.initial();
}

const ReceiptListAction = actionTypes('ReceiptListAction', {
  refresh: payload(),
  addRule: payload(),
  openRule: payload<PrintRuleItemData>(),
});

/** Until the rules are there no tap is taken for one that moves away or is gone. */
async function refresh({ anchor, dispatch }: EffectContext<ReceiptListV2State>) {
  // The reload is started once and its promise is used twice below, so the box and the final wait
  // belong to the same request.
  const reloaded = dispatch(rules.reload());
  await KQLoading.reading(anchor, async () => reloaded, '数据加载取中...');
  // Who has left the box is not told that they are there before they are.
  await reloaded;
}

/** Shows what the page above has changed. */
async function reloadAfter(context: EffectContext<ReceiptListV2State>, opened: Promise<void>) {
  // Refreshing before this would read the list without the changes made on the other page.
  await opened;
  // Not awaited: the effect ends here while the reload goes on by itself.
  void refresh(context);
}

/**
 * Adding and opening differ only in the page they open; both hand its promise to `reloadAfter`.
 */
const effects = effectTable<ReceiptListV2State>()
  .on(Lifecycle.initState, () =>
    SettingGlobal.printRuleTrackEvent({ print_biz_type: 'receipt_list' }, '小票规则列表页访问'),
  )
  .on(ReceiptListAction.refresh, refresh)
  .on(ReceiptListAction.addRule, (context) =>
    reloadAfter(context, openAddRule(context.anchor, PintRulePageSelectType.commonRule, null)),
  )
  .on(ReceiptListAction.openRule, (context, rule) => reloadAfter(context, openRule(context.anchor, rule)));

/**
 * `KQRefresh` appears only once the rules are loaded, so its own refresh at the start is turned
 * off.
 */
const ReceiptListV2View = ({ state, dispatch }: ViewProps<ReceiptListV2State>) => (
  <SettingPage
    title="普通小票打印规则"
    trailingItems={[{ text: '新建', onPressed: () => dispatch(ReceiptListAction.addRule()) }]}
  >
    <LoadedView of={state.rules} dispatch={dispatch} empty={<NoRules />}>
      {(all) => (
        <KQRefresh
          autoRefreshAfterInit={false}
          onRefreshCallback={() => dispatch(ReceiptListAction.refresh())}
        >
          <Rules all={all} onOpen={(rule) => dispatch(ReceiptListAction.openRule(rule))} />
        </KQRefresh>
      )}
    </LoadedView>
  </SettingPage>
);

/**
 * Used when the shop has no rules, and also when it has some but none for receipts.
 */
const NoRules = () => <KQEmptyView assetType="search" title="暂无规则" />;

/**
 * `all` is every rule of the shop, not just those that get a row.
 */
interface RulesProps {
  all: readonly PrintRuleItemData[];
  onOpen: (rule: PrintRuleItemData) => unknown;
}

function Rules({ all, onOpen }: RulesProps) {
  // Only receipt rules become rows, yet `all` is still needed below to work out the tickets of
  // each.
  const shown = all.filter(isReceiptRule);
  if (shown.length === 0) return <NoRules />;
  return (
    <SettingCard>
      {shown.map((rule) => (
        <PrintRuleRow
          key={ruleKey(rule)}
          name={rule.name}
          tickets={ticketsOf(rule, all)}
          onOpen={() => onOpen(rule)}
        />
      ))}
    </SettingCard>
  );
}

/** The receipt rules of the shop, whichever printers they print on. */
export const ReceiptListV2Page = page({
  // Makes a new state for each page opened, so two of them share no loaded rules.
  initState: () => new ReceiptListV2State(),
  view: ReceiptListV2View,
  loads: [rules],
  effects,
});
