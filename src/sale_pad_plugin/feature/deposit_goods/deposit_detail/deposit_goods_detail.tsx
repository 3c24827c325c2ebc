/*
 * Shows the picture, name, barcode, specification and quantities of one good, with a dash for
 * blank texts.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { getNoEmptyTxt, saleStockText, surplusText } from '../deposit_texts';
import type { DepositGoodsItems } from '../model/deposit_list_goods';
import style from './deposit_detail.module.css';

export function DepositGoodsDetail({ goods }: { goods: DepositGoodsItems }) {
  // Null when no sale stock is told: the surplus then takes its place in the first column.
  // Otherwise the surplus goes to the second, so it appears exactly once.
  const saleStock = saleStockText(goods);
  return (
    <section className={style.goods}>
      <GoodsPicture url={goods.goodsImageUrl} size={70} />
      <div className={style.texts}>
        <strong>{getNoEmptyTxt(goods.productName)}</strong>
        <p>规格条码：{getNoEmptyTxt(goods.skuNo)}</p>
        <p>{saleStock ?? surplusText(goods)}</p>
      </div>
      <div className={style.texts}>
        <p>规格：{getNoEmptyTxt(goods.specifications)}</p>
        {saleStock && <p>{surplusText(goods)}</p>}
      </div>
    </section>
  );
}
