/*
 * Draws the three cards of a daily report: orders, payments received and discounts.
 * `DailyReportCards` hands each section of the response to its own row component, which draws
 * nothing while the section is absent. The headings don't depend on the response, so they stand
 * from the start. Totals are taken from the response, not summed here.
 */
import type { ReactNode } from 'preact/compat';
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { HandoverCardItem, HandoverCardRows } from '../../../common/widget/handover_card_item';
import { PlaceHolderItems } from '../../../common/widget/place_holder_staff';
import style from './daily_report_cards.module.css';

const yuan = AmountUtils.toAmountPrice;
/**
 * Null becomes the text "0". `HandoverCardItem` leaves out a falsy middle or right content, so a
 * number 0 would lose its cell, while the string "0" keeps it.
 */
const count = (of: number | null) => String(of ?? 0);

/** Headings over grey lines until the report is there. */
export const DailyReportCards = ({ response }: { response: DailyReportResponseModel | null }) => (
  <div className={style.cards}>
    <DailyCard title="订单概览" isLoading={!response}>
      <HandoverCardItem look="heading" leftContent="订单详情" />
      <OrderRows of={response?.dailyReportOrderDTO} />
    </DailyCard>
    <DailyCard title="收款概览" isLoading={!response}>
      <HandoverCardItem look="heading" leftContent="收款方式" middleContent="收款金额" rightContent="数量" />
      <ReceiveRows of={response?.dailyReportReceiveDTO} />
    </DailyCard>
    <DailyCard title="优惠概览" isLoading={!response}>
      <HandoverCardItem look="heading" leftContent="优惠方式" rightContent="优惠金额" />
      <DiscountRows of={response?.dailyReportDiscountDTO} />
    </DailyCard>
  </div>
);

interface CardProps {
  title: string;
  isLoading: boolean;
  children: ReactNode;
}

/**
 * The grey lines come after the children, so while loading they appear below the heading row that
 * the caller passes in.
 */
const DailyCard = ({ title, isLoading, children }: CardProps) => (
  <section className={style.card} aria-label={title}>
    <h2 className={style.title}>{title}</h2>
    <HandoverCardRows>{children}</HandoverCardRows>
    {isLoading && <PlaceHolderItems itemCount={6} item="line" />}
  </section>
);

/**
 * Ties the prop to the type of one field of the response. Undefined is added because `response?.`
 * gives that while there is no response.
 */
interface Section<Name extends keyof DailyReportResponseModel> {
  of: DailyReportResponseModel[Name] | undefined;
}

function OrderRows({ of: orders }: Section<'dailyReportOrderDTO'>) {
  // Also covers a loaded response without this section: the card then shows its heading alone, as
  // `isLoading` looks at the response as a whole.
  if (!orders) return null;
  // The names are the keys of the rows, so they must differ. The unit price comes from the
  // response too, and isn't derived from 金额 and 笔数.
  const rows = [
    ['首笔', orders.displayFirstOrderTime],
    ['末笔', orders.displayLastOrderTime],
    ['笔数', count(orders.count)],
    ['金额', yuan(orders.amountCent)],
    ['笔单价', yuan(orders.unitPriceCent)],
    ['退款数', count(orders.refundCount)],
    ['换货数', count(orders.returnCount)],
  ] as const;
  return rows.map(([name, value]) => <HandoverCardItem key={name} leftContent={name} rightContent={value} />);
}

/**
 * A way without a name is shown as "-", so that its amount and count still have a label.
 */
function ReceiveRows({ of: received }: Section<'dailyReportReceiveDTO'>) {
  if (!received) return null;
  return (
    <>
      {received.receiveTypeList.map((way, position) => (
        <HandoverCardItem
          // biome-ignore lint/suspicious/noArrayIndexKey: two ways can have the same name
          key={position}
          leftContent={way.receiveTypeDesc ?? '-'}
          middleContent={yuan(way.receiveAmountCent)}
          rightContent={count(way.receiveCount)}
        />
      ))}
      <HandoverCardItem
        look="total"
        leftContent="收款金额小计"
        middleContent={yuan(received.receiveAmountCentTotal)}
        rightContent={count(received.receiveCountTotal)}
      />
    </>
  );
}

/**
 * Two columns here: the amount goes to `rightContent`, below 优惠金额 in the heading, and the middle
 * is left out.
 */
function DiscountRows({ of: discounts }: Section<'dailyReportDiscountDTO'>) {
  if (!discounts) return null;
  return (
    <>
      {discounts.discountTypeList.map((kind, position) => (
        <HandoverCardItem
          // biome-ignore lint/suspicious/noArrayIndexKey: two kinds can have the same name
          key={position}
          leftContent={kind.discountTypeDesc ?? '-'}
          rightContent={yuan(kind.discountAmountCent)}
        />
      ))}
      <HandoverCardItem
        look="total"
        leftContent="优惠金额小计"
        rightContent={yuan(discounts.discountAmountCentTotal)}
      />
    </>
  );
}
