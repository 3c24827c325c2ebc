/*
 * Lays out the combo page: the goods with the stock of the choice on top, the choices below, then
 * the bar to confirm. It hands the same `state` and `dispatch` to both parts, so a tap in the
 * sections also changes the stock and the bar. The theme colour goes down as the CSS variable
 * `--theme`.
 */
import type { CSSProperties } from 'preact/compat';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { getSelectedSkuStockText } from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_convert';
import type { ComboSkuSelectState } from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_state';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { ComboBottomBar } from './combo_bottom_bar';
import { ComboSections } from './combo_sections';
import style from './combo_sku_select_widget.module.css';

type Props = ViewProps<ComboSkuSelectState>;

/** The host's modal has a cross of its own, on which the name must not stand. */
const roomForCross = ({ subItem: { isPageModal }, industryType }: ComboSkuSelectState) => {
  // Outside the modal the page has its own navigation bar, so the name can take the full width.
  if (!isPageModal) return 0;
  // In pixels, as the right margin of the name and the stock.
  return industryType === 2 ? 40 : 100;
};

export const ComboSkuSelectWidget = ({ state, dispatch }: Props) => {
  const { subItem, themeColor } = state;
  // In the modal there is no navigation bar, and so no back button of the page's own.
  return (
    <KQCupertinoPageScaffold
      navigationBar={subItem.isPageModal ? null : <KQNavigationBar title="规格选择" hasBack />}
    >
      <div className={style.page} style={{ '--theme': themeColor } as CSSProperties}>
        <header className={style.goods}>
          <GoodsPicture url={subItem.goodsPicture} size={72} />
          <div style={{ marginRight: roomForCross(state) }}>
            <h2 className={style.name}>{subItem.goodsName}</h2>
            <p className={style.stock}>{getSelectedSkuStockText(state)}</p>
          </div>
        </header>
        <div className={style.sections}>
          <ComboSections state={state} dispatch={dispatch} />
        </div>
        <ComboBottomBar state={state} dispatch={dispatch} />
      </div>
    </KQCupertinoPageScaffold>
  );
};
