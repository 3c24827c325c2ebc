import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { sayError } from '@/common_plugin/utils/say_reply';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  SellableStockEventFromSource,
  SellableStockEventTrack,
} from '@/goods_common_plugin/common/utils/sellable_stock_event_track';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import type { ShopGoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_goods_model';
import { GoodsStockUpdateItem } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { NO_PERMISSION } from '@/qel_biz_menu_plugin';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { copyWith, type EffectContext, effectTable, PageView } from '@/toolkit/page_store';
import { canEdit } from './definition/stock_columns';
import { selectionProblem } from './selection_problem';
import {
  goods,
  SellableStockAction,
  type SellableStockEditRequest,
  type SellableStockState,
} from './sellable_stock_state';
import { StockBatchEditDialogPage } from './stock_batch_edit_dialog/stock_batch_edit_dialog_page';

type Context = EffectContext<SellableStockState>;

/** By which the server tells changes made in this list from others. */
const OPERATE_SOURCE = 18;

/** Of some SKUs those that can be changed; null when there are none, which the clerk is told. */
async function editableSkus(
  { anchor }: Context,
  read: () => Promise<GoodsSkuModel[]>,
  isEditable: (sku: GoodsSkuModel) => boolean,
) {
  const skus = await KQLoading.reading(anchor, read).catch(() => {
    throw new ServiceError({ message: '获取SKU信息失败，请重试' });
  });
  if (!skus) return null;
  const editable = skus.filter(isEditable);
  if (editable.length > 0) return editable;
  const [first] = skus;
  const reason = first ? first.canNotEditStockReason : '没有找到商品，请刷新列表';
  KQToast.show(anchor, reason ?? '开启了进出存的商品不支持修改库存');
  return null;
}

/** Shows goods with the stock that they have now, in their place in the list. */
async function anchorCorrectForItems({ anchor, dispatch }: Context, itemIds: readonly Id[]) {
  try {
    await KQLoading.reading(anchor, () => dispatch(goods.renew(itemIds)));
    dispatch(
      goods.update((rows) =>
        rows.map((row) => (row.isSelected ? copyWith(row, { isSelected: false }) : row)),
      ),
    );
    KQToast.show(anchor, '更新库存成功');
  } catch (error) {
    sayError(anchor, error, '更新库存成功，但列表未刷新：');
  }
}

/** For goods that may have been changed. The clerk is told so already, and not why the list can't be read. */
const showAnew = async ({ dispatch }: Context, itemIds: readonly Id[]) => {
  await Promise.resolve(dispatch(goods.renew(itemIds))).catch(() => {});
};

async function submitStock(context: Context, { itemId, type, value }: SellableStockEditRequest) {
  const { anchor } = context;
  const stock = value.trim();
  if (!stock) return;
  const read = () => GoodsManageService.querySkuModelWithItemIds([itemId]);
  const skus = await editableSkus(context, read, (sku) => canEdit(type, sku));
  if (!skus) return;
  const lines = skus.map((sku) => GoodsStockUpdateItem.fromSkuModel(sku, { [type]: stock }));
  SellableStockEventTrack.trackEvent(SellableStockEventFromSource.sellableStock, { skuCount: lines.length });
  const save = () =>
    mayBeSaved(
      GoodsManageService.goodsBatchUpdateStockStringOnly(lines, { stockOperateSource: OPERATE_SOURCE }),
    );
  const { successCount } = await orShowAnew(KQLoading.during(anchor, save), () =>
    context.dispatch(goods.renew([itemId])),
  );
  if (successCount === 0) return KQToast.show(anchor, '更新库存失败，请重试');
  await anchorCorrectForItems(context, [itemId]);
}

/** Opens the SKUs of goods, to change any of them. */
async function editStockOf(context: Context, of: readonly ShopGoodsModel[]) {
  const { anchor, state } = context;
  const problem = selectionProblem(of);
  if (problem) return KQToast.show(anchor, problem);
  const read = () =>
    GoodsManageService.querySkuModelWithItemIds(
      of.map(({ itemId }) => itemId),
      { withInnerStock: true },
    );
  const items = await editableSkus(context, read, ({ canEditStock }) => canEditStock);
  if (!items) return;
  const options = {
    items,
    headerConfig: state.shopSettings.headerConfig,
    onPartlySaved: (itemIds: Id[]) => showAnew(context, itemIds),
  };
  const saved = await KQModalRoute.push<Id[]>(
    anchor,
    0.85,
    () => <PageView page={StockBatchEditDialogPage} args={{ options }} />,
    // A tap beside it would throw away what has been entered.
    { dismissible: 'back', label: '批量改库存' },
  );
  if (saved) await anchorCorrectForItems(context, saved);
}

export const editStockEffects = effectTable<SellableStockState>()
  .on(SellableStockAction.submitStock, submitStock)
  .on(SellableStockAction.shouldJumpInToBatchEditPage, (context, of) => editStockOf(context, [of]))
  .on(SellableStockAction.onBatchEditStock, (context) =>
    context.state.shopSettings.hasEditPermission
      ? editStockOf(context, context.state.selectedGoods)
      : KQToast.showError(context.anchor, NO_PERMISSION),
  );
