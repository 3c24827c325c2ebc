/*
 * Loads the kinds of tickets, lets the clerk tick them singly or by group, and saves the ticked
 * ones as rules of the printer named in the page's arguments. The load turns the server's map into
 * an ordered list, select replaces items in that list, and saveSelection reads it back. The ticks
 * live in the page's state until they are saved; after a successful save the result page opens for
 * the chosen templates.
 */
import { LoadedView, loads, offered } from '@/common_plugin/load';
import { ServiceError } from '@/qel_net_plugin';
import { KQButton, KQCheckBox, KQCheckCell, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { PrintSceneUtil } from '@/setting_common_plugin/common/definition/print_scene_enum';
import type { PrintConfigsItemResponse } from '@/setting_common_plugin/common/model/guided_setup_models';
import { HistoryRuleService } from '@/setting_common_plugin/common/service/history_rule_service';
import { needPrinter, printerId } from '@/setting_common_plugin/common/utils/printer_id';
import {
  actionTypes,
  copyWith,
  effectTable,
  page,
  pageState,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';
import { openRuleResult } from './next_step';
import { RulesOfPrinter } from './rules_of_printer';

/** A kind of ticket that the printer can print. */
interface TicketItem {
  /** The server's key. Two kinds can have one template. */
  key: string;
  /**
   * Goes into the saved rule and on to the result page. To tell items apart, use key.
   */
  template: string;
  name: string;
  description: string;
  /** 2 for the tickets of a split order. */
  type: 1 | 2;
  /**
   * Decides which of the two groups the item is listed in.
   */
  isForConsumer: boolean;
  /**
   * Starts as the server's default and then follows the clerk.
   */
  isSelected: boolean;
}

/**
 * Matched against the server's key, not the template: SEPARATE_SUB gives type 2, and a key that
 * isn't listed gives 1.
 */
const subTickets = ['SEPARATE_TOTAL', 'SEPARATE_SUB', 'SUB_RECEIPT'];

/**
 * Fields that the server leaves out have a fallback: no description, the staff's group, and not
 * selected.
 */
const ticketOf = ([key, kind]: [string, PrintConfigsItemResponse]): TicketItem => ({
  key,
  template: PrintSceneUtil.getSceneByApiDesc(key),
  name: PrintSceneUtil.getTicketNameByScene(key),
  description: kind.pictureAddSceneDesc ?? '',
  type: subTickets.includes(key) ? 2 : 1,
  isForConsumer: kind.receiptGroup === 1,
  isSelected: kind.pictureAddSceneDefaultSelect === 1,
});

const tickets = loads('tickets', async () => {
  const { receiptTypeWithSources } = await HistoryRuleService.queryPrintSource();
  // An answer without the map counts as a failed load, not as a shop without tickets.
  if (!receiptTypeWithSources) throw new ServiceError({ message: '获取小票数据失败' });
  // A kind without an order counts as 0 and so comes before one with 1. Equal orders keep the
  // sequence of the entries, as the sort is stable.
  return Object.entries(receiptTypeWithSources)
    .filter(([key]) => key !== 'TAG')
    .sort(([, a], [, b]) => (a.order ?? 0) - (b.order ?? 0))
    .map(ticketOf);
});

class AiAddPrintSelectTicketState extends pageState('AiAddPrintSelectTicketPage', { printId: printerId }) {
  tickets = tickets.initial();
  /**
   * Made once per page, so a second press after a failed save works with the same object.
   */
  readonly rules = new RulesOfPrinter();
}

const AiAddPrintSelectTicketAction = actionTypes('AiAddPrintSelectTicketAction', {
  select: payload<{ keys: readonly string[]; isSelected: boolean }>(),
  saveSelection: payload(),
});

/**
 * Selecting goes by a list of keys, so that one row and a whole group take the same path. Items
 * are copied, not changed in place, and the others are kept as they are.
 */
const effects = effectTable<AiAddPrintSelectTicketState>()
  .on(AiAddPrintSelectTicketAction.select, ({ dispatch }, { keys, isSelected }) =>
    dispatch(
      tickets.update((all) =>
        all.map((one) => (keys.includes(one.key) ? copyWith(one, { isSelected }) : one)),
      ),
    ),
  )

  .on(AiAddPrintSelectTicketAction.saveSelection, async (context) => {
    const { anchor, state } = context;
    const { printId, rules } = state;
    if (!needPrinter(anchor, printId)) return;
    // Without a loaded list there is nothing to choose from, so the press is handed to offered
    // with the tickets' state and nothing is saved.
    if (!state.tickets.value) return offered(context, ({ tickets }) => tickets);
    // Collected by group, so the rules follow the order on the screen: consumer tickets first,
    // even where the server's order puts a staff ticket before them.
    const chosen = inGroups(state.tickets.value).flatMap(({ items }) =>
      items.filter((one) => one.isSelected),
    );
    if (chosen.length === 0) return KQToast.show(anchor, '请至少选择一个小票');
    const types = chosen.map(({ template, type }) => ({ print_template: template, type }));
    // If this rejects, the effect ends here, and neither the message below nor the result page
    // appears.
    const isDone = await KQLoading.during(anchor, () => rules.create(types, printId), '加载中...');
    KQToast.show(anchor, isDone ? '保存成功' : '保存失败');
    // Two chosen kinds with one template send two entries to create, but the result page gets that
    // template once.
    const templates = new Set(chosen.map(({ template }) => template));
    // After a refusal the page stays open with its ticks, ready for another try.
    if (isDone) await openRuleResult(anchor, printId, [...templates]);
  });

/**
 * The two filters are opposites, so an item lands in exactly one group. The view and the saving
 * share this function, which keeps their order the same.
 */
const inGroups = (all: readonly TicketItem[]) => [
  { title: '给消费者的小票', items: all.filter(({ isForConsumer }) => isForConsumer) },
  { title: '给店员/后厨/仓库工作打印的小票', items: all.filter(({ isForConsumer }) => !isForConsumer) },
];

const AiAddPrintSelectTicketView = ({ state, dispatch }: ViewProps<AiAddPrintSelectTicketState>) => {
  // Sends keys instead of items, so the effect works on the list as it stands when it runs, not on
  // what was last drawn.
  const select = (items: readonly TicketItem[], isSelected: boolean) =>
    dispatch(AiAddPrintSelectTicketAction.select({ keys: items.map(({ key }) => key), isSelected }));
  return (
    <GuidedFrame
      title="选择小票"
      foot={
        <KQButton
          title="确定"
          size="large"
          type="fill"
          width={368}
          onPressed={() => dispatch(AiAddPrintSelectTicketAction.saveSelection())}
        />
      }
    >
      <LoadedView of={state.tickets} dispatch={dispatch}>
        {(all) =>
          inGroups(all).map(({ title, items }) => (
            <section key={title} className={style.tickets}>
              <h2>
                <KQCheckBox
                  label={title}
                  value={items.every(({ isSelected }) => isSelected)}
                  onChanged={(isSelected) => select(items, isSelected)}
                />
              </h2>
              {items.map((item) => (
                <KQCheckCell
                  key={item.key}
                  style="leftCheckBox"
                  title={item.name}
                  subtitle={item.description}
                  isSelected={item.isSelected}
                  onChanged={(isSelected) => select([item], isSelected)}
                />
              ))}
            </section>
          ))
        }
      </LoadedView>
    </GuidedFrame>
  );
};

/** Which tickets a new printer prints. */
export const AiAddPrintSelectTicketPage = page({
  initState: ({ args }) => new AiAddPrintSelectTicketState(args),
  view: AiAddPrintSelectTicketView,
  loads: [tickets],
  effects,
});
