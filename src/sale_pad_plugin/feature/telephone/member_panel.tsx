/*
 * Lists what is known of a caller as pairs of title and value, with a dash for what is missing.
 * The customer must be there, but the history may be null, as for somebody without an earlier
 * booking.
 */
import type { ReactNode } from 'preact/compat';
import { Salelobal } from '../../common/definition/sale_global';
import type {
  TableBookingHistoryInfo,
  TableBookingUserInfoResponse,
} from './model/telephone_member_response';
import { getTagData } from './telephone_state_data';
import style from './telephone_view.module.css';

interface Props {
  customer: TableBookingUserInfoResponse;
  history: TableBookingHistoryInfo | null;
}

/**
 * Accepts undefined too, because `history?.` gives that when there is no history.
 */
const orDash = (text: string | null | undefined) => Salelobal.stringEmptyReplace(text, '-');

export function MemberPanel({ customer, history }: Props) {
  // The two numbers are compared with null and not tested for truth, so a count of 0 shows as 0次
  // and not as a dash.
  const { levelName, consumeCount, averageConsumeAmount } = customer;
  const tags = getTagData(customer);
  return (
    <dl className={style.member}>
      <Entry title="会员等级">{orDash(levelName)}</Entry>
      <Entry title="上次预订场景">{history?.lastBookingScene ?? '-'}</Entry>
      <Entry title="消费次数">{consumeCount === null ? '-' : `${consumeCount}次`}</Entry>
      <Entry title="上次预订备注">{orDash(history?.lastBookingRemark)}</Entry>
      <Entry title="平均客单">{averageConsumeAmount === null ? '-' : `￥${averageConsumeAmount}`}</Entry>
      <Entry title="上次预时间">{orDash(history?.lastBookingTime)}</Entry>
      <Entry title="会员标签" isWide>
        {tags.map((tag) => (
          <span key={tag} className={style.memberTag}>
            {tag}
          </span>
        ))}
      </Entry>
    </dl>
  );
}

/**
 * `isWide` gives an entry the wide style, used here for the tags, which can be many.
 */
const Entry = ({ title, isWide, children }: { title: string; isWide?: boolean; children: ReactNode }) => (
  <div className={isWide ? style.wide : undefined}>
    <dt className={style.hint}>{title}</dt>
    <dd>{children}</dd>
  </div>
);
