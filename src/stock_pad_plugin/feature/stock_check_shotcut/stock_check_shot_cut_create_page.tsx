/*
 * Finds one goods by its barcode, takes a count and a remark, and commits a check with that single
 * line. The steps share one `order` object and change it in place: `loadGoods` puts the line in,
 * the view writes the remark, and `confirm` writes the amount. An `update` with the same object
 * makes a new state around it, so that the view is drawn again. As the object outlives a failed
 * commit, a second confirm goes on from what the first has left in it.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockCheckShotCutEffect } from '@/stock_common_plugin/feature/stock_check/widget/shot_cut/stock_check_shot_cut_effect';
import { text } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  pageState,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import {
  StockReceiptInputView,
  StockReceiptStepper,
} from '../../common/widget/stock_receipt/shotcut/shotcut_rows';
import { StockCheckShotCutCreateComponent } from '../../common/widget/stock_receipt/shotcut/stock_check_shot_cut_create_component';
import { sayPlainly, submitShotCut } from '../../common/widget/stock_receipt/shotcut/submit_shot_cut';

class StockCheckShotCutCreateState extends pageState('StockCheckShotCutCreatePage', {
  /** The barcode of the goods. */
  skuNo: text,
}) {
  /** Begun when the page opens. It keeps its number once the server has made it, for a second try. */
  order = StockCheckShotCutEffect.newOrder();
  /**
   * Kept as the text of the stepper and turned into a number only on confirming.
   */
  amount = '0';
}

export const StockCheckCreateAction = actionTypes('StockCheckCreateAction', {
  update: payload<Partial<StockCheckShotCutCreateState>>(),
  confirm: payload(),
});

type Context = EffectContext<StockCheckShotCutCreateState>;

/**
 * Without a barcode there is a message and the page stays open. If no line is found the page
 * closes, and after an error it closes once the message has been given.
 */
async function loadGoods({ anchor, state, dispatch }: Context) {
  const { skuNo, order } = state;
  if (!skuNo) return KQToast.show(anchor, '商品条码不能为空');
  try {
    const line = await KQLoading.reading(anchor, () => StockCheckShotCutEffect.queryProductDetail(skuNo));
    if (!line) return closePage(anchor);
    order.stockCheckItems = [line];
    // The object is the one the state already has; the action is needed so that the view learns of
    // the new line.
    dispatch(StockCheckCreateAction.update({ order }));
  } catch (error) {
    sayPlainly(anchor, error);
    closePage(anchor);
  }
}

/**
 * The text returned at the end is the toast for success. If the commit throws, that line is not
 * reached.
 */
const confirm = (context: Context) =>
  submitShotCut(context, StockCheckShotCutEffect.trackSubmit, async (openRequests) => {
    const { order, amount } = context.state;
    const [line] = order.stockCheckItems ?? [];
    // Written at each confirm, so a second try takes the amount as it stands then: '90' becomes
    // 90.
    if (line) line.appCheckAmount = Number(amount);
    await StockCheckShotCutEffect.stockCheckBatchCommit(order, openRequests);
    return '盘点完成';
  });

function StockCheckShotCutCreateView({ state, dispatch }: ViewProps<StockCheckShotCutCreateState>) {
  const { order, amount } = state;
  const [line] = order.stockCheckItems ?? [];
  // Undefined until the line is loaded. A problem is shown at the stepper and also locks it.
  const problem = line && StockCheckShotCutEffect.problemOf(line);
  // The input shows `order.remark`, so changing the object alone would not be enough: the update
  // has the field drawn with the new text.
  const write = (remark: string) => {
    order.remark = remark;
    dispatch(StockCheckCreateAction.update({ order }));
  };
  return (
    <StockCheckShotCutCreateComponent
      title="盘点"
      notice="确定后将自动创建盘点单，可在盘点单中查看详情"
      confirm={{ title: '确定', onPressed: () => dispatch(StockCheckCreateAction.confirm()) }}
    >
      <StockReceiptStepper
        title="实盘数量"
        value={amount}
        maxValue={99_999_999}
        errorInfo={problem}
        isEnable={!problem}
        onChanged={(value) => dispatch(StockCheckCreateAction.update({ amount: value }))}
      />
      <StockReceiptInputView
        title="备注"
        content={order.remark ?? ''}
        placeholder="200个字以内(选填)"
        maxLines={3}
        lengthLimit={200}
        inputTips={['临时调整', '常规盘点', '库存调整']}
        onChanged={write}
      />
    </StockCheckShotCutCreateComponent>
  );
}

/** Counts one goods, whose barcode the host gives, and finishes the check. */
export const StockCheckShotCutCreatePage = page({
  initState: ({ args }) => new StockCheckShotCutCreateState(args),
  view: StockCheckShotCutCreateView,
  reducers: reducerTable<StockCheckShotCutCreateState>().on(StockCheckCreateAction.update, (state, changes) =>
    copyWith(state, changes),
  ),
  effects: effectTable<StockCheckShotCutCreateState>()
    .on(Lifecycle.initState, loadGoods)
    .on(StockCheckCreateAction.confirm, confirm),
});
