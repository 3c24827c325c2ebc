/*
 * Carries the one-product manufacture page from a barcode to a committed order. The product is
 * loaded when the page starts, each edit puts a changed copy of it into the state, and confirm
 * builds the order from what the state holds by then. The order's header stays the one that the
 * state was created with, also over several tries.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { updateMaterialsGoodsByProducts } from '@/stock_common_plugin/feature/manufacture/model/materials';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { ManufactureShotCutCreateEffect } from '@/stock_common_plugin/feature/manufacture/widget/shot_cut/manufacture_shot_cut_create_effect';
import { closePage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { sayPlainly, submitShotCut } from '../../../common/widget/stock_receipt/shotcut/submit_shot_cut';
import {
  ManufactureCreateAction,
  type ManufactureShotCutCreateState,
} from './manufacture_shot_cut_create_state';

type Context = EffectContext<ManufactureShotCutCreateState>;

async function loadProduct({ anchor, state: { skuNo }, dispatch }: Context) {
  // Without a barcode the page only shows a toast and stays open; a load that fails or finds
  // nothing closes it.
  if (!skuNo) return KQToast.show(anchor, '商品条码不能为空');
  try {
    const product = await KQLoading.reading(anchor, () => ManufactureService.queryProductAndBom(skuNo));
    if (product) dispatch(ManufactureCreateAction.update({ product }));
    else closePage(anchor);
  } catch (error) {
    // The error is told first, while the page that holds the anchor is still open.
    sayPlainly(anchor, error);
    closePage(anchor);
  }
}

const confirm = (context: Context) =>
  submitShotCut(context, ManufactureShotCutCreateEffect.trackSubmit, async (openRequests) => {
    // Read inside the callback, so that it is the state at the time of submitting.
    const { orderDetail, product, remark } = context.state;
    const products = product ? [product] : [];
    // Worked out anew on each submit, so the materials follow the recipe and amount last chosen.
    const materials = updateMaterialsGoodsByProducts(products);
    await ManufactureShotCutCreateEffect.commitOrderData(
      copyWith(orderDetail, { products, materials, remark: remark || null }),
      openRequests,
    );
    return '加工完成';
  });

export const manufactureShotCutEffects = effectTable<ManufactureShotCutCreateState>()
  .on(Lifecycle.initState, loadProduct)
  .on(ManufactureCreateAction.updateProduct, ({ anchor, state, dispatch }, edit) => {
    if (!state.product) return KQToast.show(anchor, '商品信息不能为空');
    // The edit assigns to fields of what it gets. On the state's own product that would change the
    // state without an update action.
    const product = state.product.copy();
    edit(product);
    dispatch(ManufactureCreateAction.update({ product }));
  })
  .on(ManufactureCreateAction.confirm, confirm)
  .on(ManufactureCreateAction.close, ({ anchor }) => closePage(anchor));
