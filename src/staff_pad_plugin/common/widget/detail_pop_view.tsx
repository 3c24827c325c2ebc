/*
 * Opens a pop-up at the tapped element, with one box for each part of a figure. A part that
 * carries its own `payDetails` is drawn as a button, and pressing it opens a second pop-up through
 * `showMarkPayDetailList`. Amounts stay numbers in fen until `DetailItemView` turns them into yuan
 * for display.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KqImage } from '@/common_plugin/utils/kq_image';
import { TipIcon } from '@/common_plugin/widget/tip_icon/tip_icon';
import { KQNavigationBar, showModalPopup, usePress } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import type { DayReportDetailItem } from './day_report_item';
import style from './detail_pop_view.module.css';
import { showMarkPayDetailList } from './mark_pay_detail_list';

/**
 * Compared with the name of a part as it arrives, so the tip depends on this exact text; under
 * another spelling the part would appear without it.
 */
const COMBINED = '组合支付';
const COMBINED_TIP = '组合支付中的金额均已计算到单个支付方式中';

/** Shows what a figure is made of. */
export const showDetailPopView = (
  anchor: Anchor,
  itemName: string,
  details: readonly DayReportDetailItem[],
  showCount: boolean,
) =>
  showModalPopup(
    anchor,
    (popup) => (
      <>
        <KQNavigationBar
          isBig={false}
          title={itemName}
          leadingItems={[{ text: '关闭', onPressed: popup.close }]}
        />
        <div className={style.grid}>
          {details.map((detail, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two ways of payment can have the same name
            <DetailItemView key={position} detail={detail} showCount={showCount} />
          ))}
        </div>
      </>
    ),
    { width: 734, height: 'auto' },
  );

function DetailItemView({ detail, showCount }: { detail: DayReportDetailItem; showCount: boolean }) {
  const { iconUrl, name, amount, count, payDetails } = detail;
  // A missing list and an empty one both count as nothing to open: no button role, no tab stop, no
  // 明细.
  const canOpen = !!payDetails?.length;
  const press = usePress(canOpen && ((event) => void showMarkPayDetailList(event.currentTarget, payDetails)));
  return (
    <section aria-label={name}>
      <h3 className={style.name}>
        {iconUrl && <KqImage url={iconUrl} width={24} height={24} />}
        <span>{name}</span>
        {name === COMBINED && <TipIcon text={COMBINED_TIP} width={334} />}
      </h3>
      <div className={style.box} {...(canOpen && { role: 'button', tabIndex: 0 })} {...press}>
        <p>单位（元）</p>
        <p className={style.amount}>{AmountUtils.toYuanByFen(amount)}</p>
        {showCount && (
          <p className={style.more}>
            {count}笔{canOpen && <span>明细</span>}
          </p>
        )}
      </div>
    </section>
  );
}
