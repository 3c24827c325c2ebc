/*
 * Handles changes to the goods form other than typing: specifications added or removed, pictures,
 * and the unit in which stock is counted. Each handler dispatches a `form.update` that copies the
 * form, while texts are changed in place in their controllers.
 */
import { PictureModel } from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { KQToast } from '@/qelkitplugins_ui';
import { copyWith, effectTable } from '@/toolkit/page_store';
import { SkuCreatItemState } from './goods_form';
import { form, SkuCreatAction, type SkuCreatState } from './sku_creat_state';

/** What the clerk changes in the form besides its texts. */
export const changeEffects = effectTable<SkuCreatState>()
  .on(SkuCreatAction.addSpecification, ({ dispatch }) =>
    dispatch(
      form.update((now) =>
        copyWith(now, {
          specifications: [...now.specifications, new SkuCreatItemState(null, now.valuation)],
        }),
      ),
    ),
  )
  .on(SkuCreatAction.removeSpecification, ({ anchor, dispatch, state }, item) => {
    const { goodsInfoModel, specifications } = state.form.value ?? {};
    // Only goods that came with SKUs must keep one specification; a new one may lose its last.
    const had = goodsInfoModel?.offlineChannel?.itemStockV2Param?.stock?.length;
    if (had && specifications?.length === 1) return KQToast.show(anchor, '编辑时至少保留一个规格项');
    dispatch(
      form.update((now) =>
        copyWith(now, { specifications: now.specifications.filter((each) => each !== item) }),
      ),
    );
  })
  .on(SkuCreatAction.changePictures, ({ dispatch }, urls) =>
    dispatch(
      form.update((now) => {
        // A known picture keeps its model with whatever else that holds; the order is that of the
        // new urls.
        const known = (url: string) => now.pictures.find((picture) => picture.url === url);
        return copyWith(now, { pictures: urls.map((url) => known(url) ?? new PictureModel({ url })) });
      }),
    ),
  )
  .on(SkuCreatAction.changeValueType, ({ dispatch, state }, valuation) => {
    const { value } = state.form;
    // Pieces are whole.
    if (value && valuation === '件')
      for (const { stock } of [value, ...value.specifications])
        stock.controller.text = stock.value.split('.')[0] ?? '';
    // By now "2.5" has become "2" in the form and its specifications; going back to "kg" does not
    // restore the decimals.
    return dispatch(form.update((now) => copyWith(now, { valuation })));
  });
