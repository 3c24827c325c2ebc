/*
 * Loads what the quick loss form needs and books the loss. On opening, the goods, the reasons and
 * the shop's review setting are asked for by separate effects. Without the goods the page closes;
 * the other two may fail and are asked for again on confirming. Confirming first checks the goods,
 * then leaves the course of the submission to `submitShotCut`.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { GoodsSkuService } from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { StockLossShotCutEffect } from '@/stock_common_plugin/feature/stock_loss/widget/stock_loss_shot_cut_effect';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { sayPlainly, submitShotCut } from '../../common/widget/stock_receipt/shotcut/submit_shot_cut';
import {
  problemOf,
  type StockLossShotCutCreateState,
  StockLossShotcutAction,
} from './stock_loss_shot_cut_create_state';

type Context = EffectContext<StockLossShotCutCreateState>;

async function loadGoods({ anchor, state: { skuNo }, dispatch }: Context) {
  // The two other loads skip an empty barcode as well, so this is the one message before the page
  // closes.
  if (!skuNo) {
    KQToast.show(anchor, '商品条码不能为空');
    return closePage(anchor);
  }
  const abilityCode = StockAbilityCode.stockManageAbility;
  try {
    const goods = await KQLoading.reading(anchor, () =>
      GoodsSkuService.querySkuDetail(skuNo, { abilityCode }),
    );
    // An empty answer closes the page without a message from here; a failed query is told in a
    // toast first.
    if (goods) dispatch(StockLossShotcutAction.update({ goods }));
    else closePage(anchor);
  } catch {
    KQToast.show(anchor, '商品信息为空，请重试');
    closePage(anchor);
  }
}

async function loadReasons(context: Context) {
  const reasons = await CustomTypeService.customTypeQuery(StockOrderBizType.lossOut);
  // Asked for twice, the clerk may have chosen one of the first answer.
  if (context.state.reasons.length === 0)
    context.dispatch(StockLossShotcutAction.update({ reasons, reason: reasons[0] ?? null }));
}

/** Without knowing it no loss is booked: the shop may want it reviewed. */
async function askForReview({ dispatch }: Context): Promise<boolean> {
  // If this query fails, the error leaves the method before the update, so `lossOutCheck` stays
  // null and the next attempt asks again.
  const config = await StockShopConfigService.queryShopConfig();
  // A shop without this setting counts as one that does not review. That is stored as false, which
  // is a known answer and is not asked for again.
  const lossOutCheck = config.lossOutCheck ?? false;
  dispatch(StockLossShotcutAction.update({ lossOutCheck }));
  return lossOutCheck;
}

async function confirm(context: Context) {
  const { anchor, state } = context;
  // These are the values at the moment of the tap. Reasons that arrive further down change the
  // state, but not this `reason`.
  const { goods, reason, amount } = state;
  const problem = problemOf(goods);
  // Goods that are not loaded yet have no problem to report, so their absence is tested
  // separately.
  if (problem || !goods) return KQToast.show(anchor, problem);
  await submitShotCut(context, StockLossShotCutEffect.trackSubmit, async (openRequests) => {
    // Then the loss is refused for the lack of one: the clerk is to see what he books.
    if (!reason) await loadReasons(context);
    // Only null leads to the query; a known false is kept, which `||` would not do.
    const check = state.lossOutCheck ?? (await askForReview(context));
    const reasonId = reason?.id ?? null;
    const thousandths = StockNumberConvert.toStockAmount(amount);
    await StockLossShotCutEffect.stockLossCommit(goods, reasonId, check, thousandths, openRequests);
    // The message follows the same `check` that was sent, so a loss that goes to review is not
    // reported as booked.
    return check ? '提交审核成功' : '报损成功';
  });
}

/** What the form can be shown without; a failure is said. */
const alsoLoad = (load: (context: Context) => Promise<unknown>) =>
  effectTable<StockLossShotCutCreateState>().on(Lifecycle.initState, async (context) => {
    // The error ends here, so the form stays open with what it has. Without a barcode the page is
    // closing anyway.
    if (context.state.skuNo) await load(context).catch((error) => sayPlainly(context.anchor, error));
  });

/**
 * Each load is a handler of its own, so the goods appear even while the reasons are still on their
 * way.
 */
export const lossShotCutEffects = effectTable<StockLossShotCutCreateState>(
  effectTable<StockLossShotCutCreateState>().on(Lifecycle.initState, loadGoods),
  alsoLoad(loadReasons),
  alsoLoad(askForReview),
).on(StockLossShotcutAction.confirm, confirm);
