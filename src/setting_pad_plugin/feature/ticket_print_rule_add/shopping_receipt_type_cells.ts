/*
 * Turns the state of one receipt's settings into the rows of its page. A row's `change` returns
 * just the fields it touches, and the page decides whether they are merged. The one thing written
 * here is `leftOut`, where a time switch puts its minutes aside. The version, the kinds of copies
 * the server allows and the receipt itself decide which groups of rows appear.
 */
import { type PrintScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { PrintTimeEnum } from '../../common/definition/print_rule_enums';
import { printSourceDesc } from '../../common/definition/print_sources_enum';
import { convertToSectionHeaderCellModel, withChosen } from '../../common/rule_page/rule_cells';
import { convertToPrintAreaCellModel } from '../../common/rule_page/table_cell';
import {
  beforePrintTimes,
  durationText,
  FIRST_BEFORE_PRINT_TIME,
} from '../../common/utils/before_print_time';
import { onlineSources, withoutOnline } from './new_receipts';
import type { BeforePrintTime, ReceiptCell, ReceiptTypeState } from './shopping_receipt_type_state';

const SPACE = convertToSectionHeaderCellModel('');

function sourceCells({ options, ruleModel, isByTill }: ReceiptTypeState): ReceiptCell[] {
  const all = options.version.sourcesOf(options.receipt);
  const { printSources } = ruleModel;
  // What this page doesn't know stays in the rule.
  const others = printSources.filter((source) => !all.includes(source));
  return [
    convertToSectionHeaderCellModel('打印来源'),
    ...all.map(
      (source): ReceiptCell => ({
        cellType: 'Switch',
        title: printSourceDesc(source),
        isOn: printSources.includes(source),
        enabled: !isByTill || !onlineSources.has(source),
        // The list is built anew in the order of `all`, not of the taps, with the unknown sources
        // at the end. If `all` is [1, 6, 5] and the rule has [5, 99], switching on 6 gives [6, 5,
        // 99].
        change: (isOn) => ({
          printSources: [
            ...all.filter((one) => (one === source ? isOn : printSources.includes(one))),
            ...others,
          ],
        }),
      }),
    ),
  ];
}

/**
 * The limit looks at `settings`, the receipt as it was opened, and not at `ruleModel`. Otherwise
 * going from 100 down to 99 would lower the limit to 99 too, and the clerk could not go back. On
 * the new page 100 copies give max(5, 100) = 100, and 2 copies give 5.
 */
const copiesCell = (
  { options: { version, settings }, ruleModel }: ReceiptTypeState,
  title: string,
  key: 'copies' | 'manualCopies',
): ReceiptCell => ({
  cellType: 'Stepper',
  title,
  count: ruleModel[key] ?? 1,
  minCount: 1,
  // The other page allows more.
  maxCount: Math.max(version.mostCopies, settings[key] ?? 1),
  change: (count) => ({ [key]: count }),
});

const autoPrintCell = ({ ruleModel: { autoPrint } }: ReceiptTypeState): ReceiptCell => ({
  cellType: 'Switch',
  title: '自动打印',
  isOn: autoPrint,
  change: (isOn) => ({ autoPrint: isOn }),
});

function copiesCells(state: ReceiptTypeState): ReceiptCell[] {
  const { version, can } = state.options;
  if (!version.isNew) return [SPACE, copiesCell(state, '打印张数', 'copies'), SPACE, autoPrintCell(state)];
  // Hiding the row leaves `copies` in the rule, so the count is there again when automatic
  // printing comes back.
  const isHidden = !state.ruleModel.autoPrint;
  return [
    SPACE,
    ...(can.auto ? [autoPrintCell(state), { ...copiesCell(state, '自动打印张数', 'copies'), isHidden }] : []),
    ...(can.manual ? [copiesCell(state, '手动打印张数', 'manualCopies')] : []),
    SPACE,
  ];
}

const printTimes = new Map<PrintScene, [PrintTimeEnum, string][]>([
  [
    PrintSceneEnum.shopping,
    [
      [PrintTimeEnum.COMMIT_ORDER, '提交订单时打印'],
      [PrintTimeEnum.PAY_SUCCESS, '支付成功时打印'],
    ],
  ],
  [
    PrintSceneEnum.refund,
    [
      [PrintTimeEnum.REFUND_SUCCESS, '退货/款成功时打印'],
      [PrintTimeEnum.BUYER_APPLY_REFUND, '买家/商家发起退款时打印'],
    ],
  ],
]);

/**
 * A receipt without an entry in `printTimes` gets no such rows, and its time stays as it is.
 */
const printTimeCells = ({ options, ruleModel }: ReceiptTypeState): ReceiptCell[] =>
  (printTimes.get(options.receipt) ?? []).map(([printTime, title]) => ({
    cellType: 'Check',
    title,
    isHidden: !ruleModel.autoPrint,
    isChecked: ruleModel.printTime === printTime,
    change: () => ({ printTime }),
  }));

function beforePrintTimeCells(state: ReceiptTypeState, title: string, key: BeforePrintTime): ReceiptCell[] {
  const minutes = state.ruleModel[key];
  // Sixteen times are offered, and `withChosen` adds the rule's own when it is not among them:
  // with 480 minutes there are 17 options.
  const quarters = beforePrintTimes.slice(0, 16).map(({ id }) => id);
  return [
    SPACE,
    {
      cellType: 'Switch',
      title,
      isOn: Boolean(minutes),
      enabled: !state.locked.includes(key),
      change(isOn) {
        // The time must be put aside here, before the change sets the field to null. Switching off
        // at 480 stores 480, and switching on again reads it back; with nothing stored the switch
        // begins at `FIRST_BEFORE_PRINT_TIME`. Null and 0 both count as off.
        if (minutes) state.leftOut.set(key, minutes);
        return { [key]: isOn ? (state.leftOut.get(key) ?? FIRST_BEFORE_PRINT_TIME) : null };
      },
    },
    {
      cellType: 'SingleSelect',
      title: '打印时间',
      value: '预约送达时间前',
      isHidden: !minutes,
      options: withChosen(quarters, minutes ? [minutes] : [], durationText),
      selectedId: minutes,
      change: (chosen) => ({ [key]: chosen }),
    },
  ];
}

const shoppingCells = (state: ReceiptTypeState): ReceiptCell[] => [
  ...beforePrintTimeCells(state, '同城配送预约打印', 'localDeliveryBeforePrintTime'),
  ...beforePrintTimeCells(state, '到店自提预约打印', 'selfTakeBeforePrintTime'),
  SPACE,
  convertToPrintAreaCellModel(state),
  SPACE,
  {
    cellType: 'Switch',
    title: '订单修改自动打印',
    isOn: state.ruleModel.orderModifyAutoPrint ?? false,
    change: (orderModifyAutoPrint) => ({ orderModifyAutoPrint }),
  },
];

/**
 * Once on, it can be turned off at any time, but turning it on has to wait until neither booked
 * time is set.
 */
const byTillCell = ({ ruleModel, isByTill, printsAhead }: ReceiptTypeState): ReceiptCell => ({
  cellType: 'Switch',
  title: '门店有多台收银设备各自出票',
  isOn: isByTill,
  enabled: isByTill || !printsAhead,
  // The online sources leave in the same change that sets the flag, so the rule does not hold both
  // in between. Turning the flag off does not bring them back: [5, 4, 14] becomes [5] and stays so
  // until the clerk switches them on.
  change: (onlyCurrentDevice) => ({
    onlyCurrentDevice,
    ...(onlyCurrentDevice && { printSources: withoutOnline(ruleModel.printSources) }),
  }),
});

export const convertToSubCellModel = (state: ReceiptTypeState): ReceiptCell[] => [
  ...sourceCells(state),
  ...copiesCells(state),
  ...printTimeCells(state),
  ...(state.isShopping ? shoppingCells(state) : []),
  ...(state.options.version.isNew ? [SPACE, byTillCell(state)] : []),
];
