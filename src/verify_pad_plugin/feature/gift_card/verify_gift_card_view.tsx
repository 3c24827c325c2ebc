/*
 * Draws the gift cards of the page under a heading that sums them up. The counts and the sum come
 * from getters of the state, so they follow the list whenever the reducer changes it. The close
 * button dispatches the action that closes the page.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import type { GiftCardExchangeResult } from '@/verify_common_plugin/feature/scan_verify/model/gift_card_exchange_result';
import { VerifyGiftCardAction, type VerifyGiftCardState } from './verify_gift_card_state';
import style from './verify_gift_card_view.module.css';

export function VerifyGiftCardWidget({ state, dispatch }: ViewProps<VerifyGiftCardState>) {
  // Failures are what the exchanged cards leave of the list: of 4 cards with 3 exchanged, 1 has
  // failed. The sum is in fen and is rounded to whole yuan, so 15150 reads 152.
  const { giftCards, exchanged, successAmount } = state;
  const close = usePress(() => dispatch(VerifyGiftCardAction.goBack()));
  // Card numbers can serve as keys, because the reducer takes no card without a number and none
  // twice.
  return (
    <main className={style.page}>
      <button type="button" className={style.close} aria-label="关闭" {...close}>
        <KQIcon icon={KQIcons.close} size={32} />
      </button>
      <h1 className={style.counts}>
        兑换成功 <em className={style.success}>{exchanged.length}</em> 张（合计
        {Math.round(successAmount / 100)}元），失败{' '}
        <em className={style.failure}>{giftCards.length - exchanged.length}</em> 张
      </h1>
      <p className={style.tip}>可继续扫码兑换礼品卡</p>
      {giftCards.length === 0 ? (
        <p className={style.none}>暂无礼品卡数据</p>
      ) : (
        <ul className={style.cards}>
          {giftCards.map((card) => (
            <GiftCard key={card.cardNo} card={card} />
          ))}
        </ul>
      )}
    </main>
  );
}

function GiftCard({ card }: { card: GiftCardExchangeResult }) {
  const { isExchanged, cardNo, denomination, exchangeDate, exchangeFailReason } = card;
  // `readCard` fills in a missing date, so an exchanged card has a time to show; a failed one
  // shows its reason instead.
  const at = exchangeDate && DateFormatUtils.formatDate(exchangeDate, 'yyyy/MM/dd HH:mm:ss');
  return (
    <li className={style.card} data-exchanged={isExchanged || undefined}>
      <span className={style.stamp}>{isExchanged ? '已兑换' : '兑换失败'}</span>
      <p>卡号：{cardNo}</p>
      <strong>¥{AmountUtils.toYuanByFen(denomination)}</strong>
      <small>{isExchanged ? `兑换时间: ${at}` : (exchangeFailReason ?? '兑换失败')}</small>
    </li>
  );
}
