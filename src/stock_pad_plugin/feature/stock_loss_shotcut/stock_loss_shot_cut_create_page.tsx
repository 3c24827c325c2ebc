/*
 * Shows the form that writes off an amount of one goods for a reason. The amount and the reason
 * are both changed through one `update` action, whose reducer copies them into the state. The
 * button dispatches `confirm`, and the effects do the loading and booking.
 */
import { page, type ViewProps } from '@/toolkit/page_store';
import {
  StockReceiptLabelView,
  StockReceiptStepper,
} from '../../common/widget/stock_receipt/shotcut/shotcut_rows';
import { StockCheckShotCutCreateComponent } from '../../common/widget/stock_receipt/shotcut/stock_check_shot_cut_create_component';
import { lossShotCutEffects } from './stock_loss_shot_cut_create_effect';
import {
  lossShotCutReducers,
  problemOf,
  StockLossShotCutCreateState,
  StockLossShotcutAction,
} from './stock_loss_shot_cut_create_state';

function StockLossShotCutCreateView({ state, dispatch }: ViewProps<StockLossShotCutCreateState>) {
  const { goods, lossOutCheck, reasons, reason, amount } = state;
  // A problem is shown at the stepper and also locks it. While the goods are loading there is
  // none, so the stepper starts unlocked.
  const problem = problemOf(goods);
  const update = (changes: Partial<StockLossShotCutCreateState>) =>
    dispatch(StockLossShotcutAction.update(changes));
  // `enable` holds once the review setting is known and there is at least one reason. The stock is
  // kept in thousandths: 2500 allows at most 2.5. A stock of 0 gives a limit of 0; only an unknown
  // one gives 999999.999.
  return (
    <StockCheckShotCutCreateComponent
      title="报损"
      notice="确定后将自动创建报损单，可在报损单中查看详情"
      confirm={{
        title: lossOutCheck ? '提交审核' : '确定',
        enable: lossOutCheck !== null && reasons.length > 0,
        onPressed: () => dispatch(StockLossShotcutAction.confirm()),
      }}
    >
      <StockReceiptStepper
        title="报损数量"
        value={amount}
        maxValue={goods?.stockNum == null ? 999999.999 : goods.stockNum / 1000}
        errorInfo={problem}
        isEnable={!problem}
        onChanged={(value) => update({ amount: value })}
      />
      <StockReceiptLabelView
        title="报损原因"
        labels={reasons}
        nameOf={({ name }) => name ?? ''}
        selectedLabel={reason}
        onChanged={(chosen) => update({ reason: chosen })}
      />
    </StockCheckShotCutCreateComponent>
  );
}

/** Writes off some of one goods, whose barcode the host gives. */
export const StockLossShotCutCreatePage = page({
  // The barcode comes in with the arguments; goods, reasons and setting start empty and are filled
  // by the effects.
  initState: ({ args }) => new StockLossShotCutCreateState(args),
  view: StockLossShotCutCreateView,
  reducers: lossShotCutReducers,
  effects: lossShotCutEffects,
});
