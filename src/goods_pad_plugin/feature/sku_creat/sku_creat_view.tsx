/*
 * Lays out the whole page: a bar with the close button, the list of cards once the form has
 * loaded, and the save button at its foot. The header card comes first, then one card for each
 * specification. Saving and closing only dispatch actions; the one check made here is for uploads,
 * which show in the page and not in the form.
 */
import { useRef } from 'preact/compat';
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { MOST_SPECIFICATIONS } from './refusal_of';
import { SkuCreatHeader } from './sku_creat_header';
import { SkuCreatItem } from './sku_creat_item';
import { SkuCreatAction, type SkuCreatState } from './sku_creat_state';
import style from './sku_creat_view.module.css';

export function SkuCreatOrEditPage({ state, dispatch }: ViewProps<SkuCreatState>) {
  // Links the save button at the foot with the list, which is searched for running uploads.
  const list = useRef<HTMLDivElement>(null);
  const save = () => {
    // Photos that come later would be lost.
    if (list.current?.querySelector('[aria-busy]')) return KQToast.show(list.current, '正在上传中...');
    return dispatch(SkuCreatAction.commitGoodsCreat());
  };
  // Cards are keyed by the item, not by its number: when 规格2 is removed, 规格3 takes over that title
  // but keeps its element and inputs. The button for more specifications goes away at
  // `MOST_SPECIFICATIONS`, and isn't offered if the state has a `goodsBarCode`.
  return (
    <KQCupertinoPageScaffold
      resizeToAvoidBottomInset
      backgroundColor="var(--kq-fill)"
      navigationBar={
        <KQNavigationBar title={`${state.word}商品`} hasClose={() => dispatch(SkuCreatAction.closePage())} />
      }
      foot={state.form.value && <KQButton title="保存" size="large" type="fill" expanded onPressed={save} />}
    >
      <LoadedView of={state.form} dispatch={dispatch}>
        {(form) => (
          <div ref={list} className={style.list}>
            <SkuCreatHeader form={form} dispatch={dispatch} />
            {form.specifications.map((item, index) => (
              <SkuCreatItem
                key={item.key}
                item={item}
                title={`规格${index + 1}`}
                valuation={form.valuation}
                dispatch={dispatch}
              />
            ))}
            {state.goodsBarCode === null && form.specifications.length < MOST_SPECIFICATIONS && (
              <KQButton
                title="添加多规格"
                size="large"
                type="ghost"
                expanded
                onPressed={() => dispatch(SkuCreatAction.addSpecification())}
              />
            )}
          </div>
        )}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
}
