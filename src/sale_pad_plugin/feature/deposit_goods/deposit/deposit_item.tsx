/*
 * Draws one good of the deposit list as a button with its picture, name, specifications and
 * amounts. It keeps no state: the list says whether it is selected and is told of a press.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { usePress } from '@/qelkitplugins_ui';
import { saleStockText, surplusText } from '../deposit_texts';
import type { DepositGoodsItems } from '../model/deposit_list_goods';
import style from './deposit_list.module.css';

interface Props {
  goods: DepositGoodsItems;
  isSelected: boolean;
  onSelect: () => void;
}

/**
 * An amount without a text is left out. The texts also serve as keys, so the two must differ. A
 * row that isn't selected has no `aria-current` at all.
 */
export const DepositItem = ({ goods, isSelected, onSelect }: Props) => (
  <button type="button" className={style.item} aria-current={isSelected || undefined} {...usePress(onSelect)}>
    <GoodsPicture url={goods.goodsImageUrl} size={80} />
    <span className={style.texts}>
      <strong>{goods.productName}</strong>
      <span>规格：{goods.specifications || '-'}</span>
      <span className={style.amounts}>
        {[saleStockText(goods), surplusText(goods)].map((text) => text && <span key={text}>{text}</span>)}
      </span>
    </span>
  </button>
);
