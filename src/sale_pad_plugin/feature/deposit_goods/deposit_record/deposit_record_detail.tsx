/*
 * Heads the record panel with the good and with what this customer can still take out of it.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { getNoEmptyTxt } from '../deposit_texts';
import type { DepositGoodsItems } from '../model/deposit_list_goods';
import style from './deposit_record.module.css';

interface Props {
  goods: DepositGoodsItems;
  /** Of the customer. */
  balance: number | null;
}

/**
 * Only a null balance becomes a dash; a balance of 0 is shown as 0. The unit gets its brackets
 * only when there is one.
 */
export const DepositRecordDetail = ({ goods, balance }: Props) => (
  <section className={style.goods}>
    <GoodsPicture url={goods.goodsImageUrl} size={80} />
    <div className={style.texts}>
      <strong>{getNoEmptyTxt(goods.productName)}</strong>
      <span>{goods.specifications}</span>
      <span>商品条码：{getNoEmptyTxt(goods.skuNo)}</span>
    </div>
    <p className={style.balance}>
      <strong>{balance ?? '-'}</strong>
      可取数量 {goods.unit && `(${goods.unit})`}
    </p>
  </section>
);
