import { bool, eitherKeys, id, int, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** A service that a card pays for; amounts in fen. */
export class CardItemServiceItem extends model(
  'CardItemServiceItem',
  eitherKeys(
    snakeKeys({
      goodsId: id,
      skuId: id,
      unifiedItemId: id,
      unifiedSkuId: id,
      goodsName: text,
      skuSpec: text,
      remainingCount: int,
      singleUsePrice: int,
      originalPrice: int,
    }),
  ),
) {
  get displayName() {
    const name = this.goodsName ?? '-';
    return this.skuSpec ? `${name} / ${this.skuSpec}` : name;
  }

  isSame(other: CardItemServiceItem | null) {
    return other === this || (other?.goodsId === this.goodsId && other?.skuId === this.skuId);
  }
}

/** A prepaid card for services. The keys come in either style. */
export class CardItemPrepare extends model(
  'CardItemPrepare',
  eitherKeys(
    snakeKeys({
      cardNo: text,
      verifyCode: text,
      buyerId: id,
      cardName: text,
      /** 1 is valid until a date, any other holds a number of uses. */
      cardType: int,
      codeType: text,
      isMultiService: bool.or(false),
      totalCount: int,
      remainingCount: int,
      expireTime: text,
      salesPrice: int,
      services: listOf(() => CardItemServiceItem).or([]),
    }),
  ),
) {
  get isTermCard() {
    return this.cardType === 1;
  }
}
