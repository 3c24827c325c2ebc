/*
 * Shows the details of one courier call: the goods of the pack, then the steps of the delivery. It
 * loads nothing itself and gets both lists ready from the page that opens it. An empty list drops
 * its section together with the heading, so two empty lists leave only the navigation bar.
 */
import type { ReactNode } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { KQSteps } from '@/trade_common_plugin/common/widget/kq_steps';
import type {
  KQTradeDeliveryHistoryDeliveryInfo,
  KQTradeDeliveryHistoryPackItem,
} from '@/trade_common_plugin/feature/delivery_history/delivery_history_service';
import style from './delivery_history_detail.module.css';

interface Props {
  /**
   * Drawn in the order given, as nothing is sorted here. A time is formatted only if it is above
   * zero: null or 0 leaves the text blank, where 0 would otherwise be taken for a real moment.
   */
  steps: readonly KQTradeDeliveryHistoryDeliveryInfo[];
  /**
   * A line with no title shows '-' in its place, so the picture and the count still have something
   * between them.
   */
  goods: readonly KQTradeDeliveryHistoryPackItem[];
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={style.section}>
    <h3 className={style.title}>{title}</h3>
    {children}
  </section>
);

/** What a courier has carried, and how far he is. */
export const KQTradeDeliveryHistoryDetail = ({ steps, goods }: Props) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="查看详情" hasBack />}
  >
    {goods.length > 0 && (
      <Section title="商品信息">
        {goods.map(({ imgUrl, title, num }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
          <div key={index} className={style.goods}>
            <GoodsPicture url={imgUrl} size={80} />
            <p className={style.name}>{title ?? '-'}</p>
            <span className={style.count}>x{num}</span>
          </div>
        ))}
      </Section>
    )}
    {steps.length > 0 && (
      <Section title="物流信息">
        <KQSteps
          marksFirst
          steps={steps.map(({ status, context, time }, key) => ({
            key,
            mainTitle: status ?? '',
            context,
            timeTitle: time !== null && time > 0 ? DateFormatUtils.toDateAndTime(time) : '',
          }))}
        />
      </Section>
    )}
  </KQCupertinoPageScaffold>
);
