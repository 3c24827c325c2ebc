/*
 * Runs the page that edits one receipt of a rule and hands the settings back to its opener, which
 * puts them into the rule. Changes from the rows pass through `change`, which may refuse them, and
 * those of rows that open something pass through `choose`. Both end in `updateDatasource`, the one
 * action whose reducer alters the settings. `save` checks the result and closes the page with it.
 */
import { KQToast } from '@/qelkitplugins_ui';
import { type Anchor, closePage, openPage } from '@/toolkit/page_container';
import {
  actionTypes,
  copyWith,
  effectTable,
  Lifecycle,
  PageView,
  page,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { tableGroups } from '../../common/rule_page/rule_page_state';
import { FormView } from '../../common/widget/form/form_view';
import { SettingPage } from '../../common/widget/setting_page';
import type { PrintRuleBaseInfoVO } from './receipt_rule';
import { convertToSubCellModel } from './shopping_receipt_type_cells';
import {
  type ReceiptCell,
  type ReceiptChanges,
  type ReceiptTypeOptions,
  ReceiptTypeState,
} from './shopping_receipt_type_state';

export const PRINT_MODE_CONFLICT = '“门店有多台收银设备各自出票”与“预约打印”不能同时开启';

/**
 * `change` has an effect but no reducer, so it alters nothing by itself; dispatching
 * `updateDatasource` directly skips the check on booked times.
 */
export const ReceiptTypeAction = actionTypes('ReceiptTypeAction', {
  /** What a row wants to change. */
  change: payload<ReceiptChanges>(),
  updateDatasource: payload<ReceiptChanges>(),
  choose: payload<Extract<ReceiptCell, { cellType: 'Arrow' }>>(),
  save: payload(),
});

/** Why the settings cannot be saved. */
function verify({ isShopping, isByTill, printsAhead, options, ruleModel }: ReceiptTypeState) {
  // Other receipts may be saved with no source at all, as the handover receipt of the new page is.
  if (!isShopping) return null;
  const offered = options.version.sourcesOf(options.receipt);
  // Only sources that the page offers count. A rule that holds nothing but unknown ones shows all
  // its switches off, and so is taken as empty.
  if (!offered.some((source) => ruleModel.printSources.includes(source))) return '打印来源不能为空';
  // A rule can arrive with both settings on. It is shown like that, and the clerk has to give one
  // up before saving.
  return isByTill && printsAhead ? PRINT_MODE_CONFLICT : null;
}

/**
 * The tables are fetched for the shopping receipt alone, as no other has the row for the print
 * area.
 */
const effects = effectTable<ReceiptTypeState>()
  .on(Lifecycle.initState, ({ dispatch, state }) => state.isShopping && dispatch(tableGroups.reload()))
  .on(ReceiptTypeAction.change, ({ anchor, dispatch, state }, changes) => {
    const { localDeliveryBeforePrintTime: delivery, selfTakeBeforePrintTime: selfTake } = state.ruleModel;
    // Only a time that is set where there was none counts. With each till on its own, going from
    // 480 to 15 minutes passes, and so does switching off; going from null to 15 is refused and
    // leaves the rule untouched.
    const startsAhead =
      (changes.localDeliveryBeforePrintTime && !delivery) || (changes.selfTakeBeforePrintTime && !selfTake);
    if (state.isByTill && startsAhead) return KQToast.showError(anchor, PRINT_MODE_CONFLICT);
    dispatch(ReceiptTypeAction.updateDatasource(changes));
  })
  .on(ReceiptTypeAction.choose, async (context, cell) => {
    const changes = await cell.choose(context);
    if (changes) context.dispatch(ReceiptTypeAction.updateDatasource(changes));
  })
  .on(ReceiptTypeAction.save, ({ anchor, state }) => {
    const problem = verify(state);
    if (problem) return KQToast.showError(anchor, problem);
    // The whole settings go back, not just the changes, because the opener swaps them in for the
    // entry it had.
    closePage(anchor, state.ruleModel);
  });

const ShoppingReceiptTypeView = ({ state, dispatch }: ViewProps<ReceiptTypeState>) => (
  <SettingPage
    title={`${state.options.receipt.desc}详情`}
    trailingItems={[{ text: '保存', onPressed: () => dispatch(ReceiptTypeAction.save()) }]}
  >
    <FormView
      cells={convertToSubCellModel(state)}
      onChanged={(changes) => dispatch(ReceiptTypeAction.change(changes))}
      onChoose={(cell) => dispatch(ReceiptTypeAction.choose(cell))}
    />
  </SettingPage>
);

export const ShoppingReceiptTypePage = page({
  initState: ({ args }) => new ReceiptTypeState(args.options as ReceiptTypeOptions),
  view: ShoppingReceiptTypeView,
  loads: [tableGroups],
  reducers: reducerTable<ReceiptTypeState>().on(ReceiptTypeAction.updateDatasource, (state, changes) => {
    // `lockedNow` has to be read from `changed`, since it depends on the new flag and the new
    // times. A flag of false counts as a change too and empties the list; other changes leave
    // `locked` as it was.
    const changed = copyWith(state, { ruleModel: copyWith(state.ruleModel, changes) });
    // What has been switched off since stays tappable, and says why it cannot come back.
    return changes.onlyCurrentDevice === undefined
      ? changed
      : copyWith(changed, { locked: changed.lockedNow });
  }),
  effects,
});

/** The settings of a receipt after the clerk has changed them; null when he leaves them as they are. */
export const editReceipt = (anchor: Anchor, options: ReceiptTypeOptions) =>
  openPage<PrintRuleBaseInfoVO>(anchor, () => <PageView page={ShoppingReceiptTypePage} args={{ options }} />);
