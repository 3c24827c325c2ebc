import { offered } from '@/common_plugin/load';
import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  SellableStockEventFromSource,
  SellableStockEventTrack,
} from '@/goods_common_plugin/common/utils/sellable_stock_event_track';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import {
  GoodsStockUpdateItem,
  type SellableStockType,
} from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { NO_PERMISSION } from '@/qel_biz_menu_plugin';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { type EffectContext, effectTable, PageView } from '@/toolkit/page_store';
import { sayUnlessLoaded } from '../../common/utils/say_unless_loaded';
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

/** Null when the clerk has left the box meanwhile. */
const readSkus = ({ anchor }: Context, itemIds: Id[], options?: { withInnerStock: true }) =>
  KQLoading.reading(anchor, () => GoodsManageService.querySkuModelWithItemIds(itemIds, options)).catch(() => {
    throw new ServiceError({ message: '获取SKU信息失败，请重试' });
  });

/** Of some SKUs those that can be changed. When there are none, the clerk is told why. */
function editableSkus(
  { anchor }: Context,
  skus: GoodsSkuModel[],
  isEditable: (sku: GoodsSkuModel) => boolean,
) {
  const editable = skus.filter(isEditable);
  const [first] = skus;
  const reason = first ? first.canNotEditStockReason : '没有找到商品，请刷新列表';
  if (editable.length === 0) KQToast.show(anchor, reason || '开启了进出存的商品不支持修改库存');
  return editable;
}

/** Shows goods with the stock that they have now, in their place in the list. What was ticked counts no more. */
async function anchorCorrectForItems({ dispatch }: Context, itemIds: readonly Id[]) {
  dispatch(goods.tickAll(false));
  await dispatch(goods.renew(itemIds));
}

function succeed(context: Context, itemIds: readonly Id[]) {
  const done = '更新库存成功';
  KQToast.show(context.anchor, done);
  sayUnlessLoaded(context.anchor, anchorCorrectForItems(context, itemIds), done);
}

async function submitStock(context: Context, { itemId, type, value }: SellableStockEditRequest) {
  const { anchor } = context;
  const stock = value.trim();
  if (!stock) return;
  const skus = await readSkus(context, [itemId]);
  if (!skus) return;
  // More kinds than the list knows of: the figure is the sum of them, and no stock for each.
  if (skus.length > 1) return editStockOf(context, [itemId], type);
  const lines = editableSkus(context, skus, (sku) => canEdit(type, sku)).map((sku) =>
    GoodsStockUpdateItem.fromSkuModel(sku, { [type]: stock }),
  );
  if (lines.length === 0) return;
  SellableStockEventTrack.trackEvent(SellableStockEventFromSource.sellableStock, { skuCount: lines.length });
  const save = () =>
    mayBeSaved(
      GoodsManageService.goodsBatchUpdateStockStringOnly(lines, { stockOperateSource: OPERATE_SOURCE }),
    );
  const { successCount } = await orShowAnew(KQLoading.during(anchor, save), () =>
    anchorCorrectForItems(context, [itemId]),
  );
  if (successCount === 0) return KQToast.show(anchor, '更新库存失败，请重试');
  succeed(context, [itemId]);
}

/** Opens the SKUs of goods of which this can be changed. */
async function editStockOf(context: Context, itemIds: Id[], type: SellableStockType = 'total') {
  const { anchor, state } = context;
  const skus = await readSkus(context, itemIds, { withInnerStock: true });
  if (!skus) return;
  const items = editableSkus(context, skus, (sku) => canEdit(type, sku));
  if (items.length === 0) return;
  const options = {
    items,
    headerConfig: state.shopSettings.headerConfig,
    // The clerk is told so already, and not why the list can't be read.
    onPartlySaved: (changed: Id[]) => void anchorCorrectForItems(context, changed).catch(() => {}),
  };
  const saved = await KQModalRoute.push<Id[]>(
    anchor,
    0.85,
    () => <PageView page={StockBatchEditDialogPage} args={{ options }} />,
    // A tap beside it would throw away what has been entered.
    { dismissible: 'back', label: '批量改库存' },
  );
  if (saved) succeed(context, saved);
}

const askForSettings = (context: Context) => offered(context, ({ settings }) => settings);

async function editTicked(context: Context) {
  const { anchor } = context;
  const shop = await askForSettings(context);
  if (!shop) return;
  if (!shop.hasEditPermission) return KQToast.showError(anchor, NO_PERMISSION);
  const { tickedItems } = context.state.goods;
  const problem = selectionProblem(tickedItems);
  if (problem) return KQToast.show(anchor, problem);
  return editStockOf(
    context,
    tickedItems.map(({ itemId }) => itemId),
  );
}

export const editStockEffects = effectTable<SellableStockState>()
  .on(SellableStockAction.askForSettings, askForSettings)
  .on(SellableStockAction.submitStock, submitStock)
  .on(SellableStockAction.shouldJumpInToBatchEditPage, (context, { itemId, type }) =>
    editStockOf(context, [itemId], type),
  )
  .on(SellableStockAction.onBatchEditStock, editTicked);
