/*
 * Draws the page that manufactures one product and ties its state, reducer and effects together.
 * The view keeps nothing itself: an input dispatches an action, and the new value comes back with
 * the next state. Changes to the product take the way through the updateProduct effect, which
 * copies it and then dispatches update; the remark goes to update directly. Whether the product
 * has a recipe decides between the full form and a page that can only be closed.
 */
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { ManufactureShotCutCreateEffect } from '@/stock_common_plugin/feature/manufacture/widget/shot_cut/manufacture_shot_cut_create_effect';
import { copyWith, page, reducerTable, type ViewProps } from '@/toolkit/page_store';
import {
  StockReceiptInputView,
  StockReceiptStepper,
} from '../../../common/widget/stock_receipt/shotcut/shotcut_rows';
import { StockCheckShotCutCreateComponent } from '../../../common/widget/stock_receipt/shotcut/stock_check_shot_cut_create_component';
import { manufactureShotCutEffects } from './manufacture_shot_cut_create_effect';
import { ManufactureCreateAction, ManufactureShotCutCreateState } from './manufacture_shot_cut_create_state';
import { ProductionDateItem, RecipeItem } from './product_items';

function ManufactureShotCutCreateView({
  state: { product, remark },
  dispatch,
}: ViewProps<ManufactureShotCutCreateState>) {
  // A product that is still loading counts as having a recipe, so the form does not start out in
  // its closing variant. Only a loaded product with appProductBom null loses the date, quantity
  // and remark rows.
  const hasRecipe = !product || !!product.appProductBom;
  // Null until the product is there. A text from here is shown at the stepper and also locks it.
  const problem = product && ManufactureShotCutCreateEffect.unusableText(product);
  const confirmButton = { title: '确定', onPressed: () => dispatch(ManufactureCreateAction.confirm()) };
  // Takes the place of the confirm button when there is no recipe; it closes the page and submits
  // nothing.
  const closeButton = { title: '知道了', onPressed: () => dispatch(ManufactureCreateAction.close()) };
  return (
    <StockCheckShotCutCreateComponent
      title="加工"
      notice="确定后将自动创建加工单，可在加工单中查看详情"
      confirm={hasRecipe ? confirmButton : closeButton}
    >
      <RecipeItem product={product} dispatch={dispatch} />
      {hasRecipe && product?.isShelfLifeWarning === 1 && (
        <ProductionDateItem product={product} dispatch={dispatch} />
      )}
      {hasRecipe && (
        <>
          <StockReceiptStepper
            title="完工入库数量"
            value={product?.appManufactureAmountStr ?? '0'}
            maxValue={999_999.999}
            errorInfo={problem}
            isEnable={!problem}
            onChanged={(units) =>
              dispatch(
                ManufactureCreateAction.updateProduct((now) => {
                  // The stepper speaks in shown units, while the field holds a stock amount.
                  // Without the conversion the amount would be far too small: the field takes 1000
                  // for one piece.
                  now.appManufactureAmount = StockNumberConvert.toStockAmount(units);
                }),
              )
            }
          />
          <StockReceiptInputView
            title="备注"
            content={remark}
            placeholder="200个字以内(选填)"
            maxLines={3}
            lengthLimit={200}
            inputTips={['临时加工', '补单']}
            onChanged={(content) => dispatch(ManufactureCreateAction.update({ remark: content }))}
          />
        </>
      )}
    </StockCheckShotCutCreateComponent>
  );
}

/** Makes one product, whose barcode the host gives, and books it at once. */
export const ManufactureShotCutCreatePage = page({
  // Update is the one action with a reducer, which merges the given fields into the state. The
  // other actions are handled by the effects and reach the state only by dispatching update.
  initState: ({ args }) => new ManufactureShotCutCreateState(args),
  view: ManufactureShotCutCreateView,
  reducers: reducerTable<ManufactureShotCutCreateState>().on(ManufactureCreateAction.update, copyWith),
  effects: manufactureShotCutEffects,
});
