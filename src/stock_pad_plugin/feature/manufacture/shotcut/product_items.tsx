/*
 * Two rows of the manufacture form, one for the recipe and one for the production date. Both show
 * what the product holds and open a popover when pressed. The choice goes out as an updateProduct
 * action whose function changes the copy it is given, never the product in the props.
 */
import { BasicItem } from '@/common_plugin/widget/basic_item';
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { NO_BOM } from '@/stock_common_plugin/feature/manufacture/model/stock_product_bom';
import type { Dispatch } from '@/toolkit/page_store';
import { showBomPopover } from '../product_bom/show_bom_popover';
import { ManufactureCreateAction } from './manufacture_shot_cut_create_state';

/**
 * Generic because the recipe row is drawn before the product is loaded and must accept null, while
 * the date row demands a product.
 */
interface Props<Product> {
  product: Product;
  dispatch: Dispatch;
}

export function RecipeItem({ product, dispatch }: Props<ManufactureOrderGoods | null>) {
  // Without a product this gives no recipe and an empty list, so the row cannot be pressed yet.
  const { appProductBom = null, stockBomsList = [] } = product ?? {};
  const choose = async (row: Element) => {
    const bom = await showBomPopover(row, appProductBom, stockBomsList, 'left');
    // Null means that the clerk left the recipe as it is, so nothing is dispatched.
    if (!bom) return;
    dispatch(
      ManufactureCreateAction.updateProduct((now) => {
        now.appProductBom = bom;
      }),
    );
  };
  // The content stays null while there is no product; a loaded one without a recipe number shows
  // NO_BOM. One recipe leaves nothing to choose, so it takes two to make the row react.
  return (
    <BasicItem
      title="配方"
      placeholder="请选择配方"
      content={product && (appProductBom?.bomNo ?? NO_BOM)}
      onPressed={stockBomsList.length > 1 ? choose : undefined}
    />
  );
}

export function ProductionDateItem({ product, dispatch }: Props<ManufactureOrderGoods>) {
  // The picker starts at the date already chosen, or at the present time if there is none.
  const choose = (row: Element) =>
    showDateTimePopover(
      row,
      product.appProduceDateTime ?? new Date(),
      (date) => dispatch(ManufactureCreateAction.updateProduct((now) => now.updateProduceDate(date))),
      { showConfirmButton: true, title: '选择生产日期', direction: 'left' },
    );
  return (
    <BasicItem
      title="生产日期"
      placeholder="请选择生产日期"
      content={product.appProduceDateStr}
      onPressed={choose}
    />
  );
}
