import type { ReactNode } from 'preact/compat';
import { KQLinkButton } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import style from './basic.module.css';

export interface BasicItemContent {
  title: string;
  /** "-" stands for nothing. */
  content?: ReactNode;
  /** Takes a line of its own, as a remark does. */
  isWide?: boolean;
}

/** What is known of the order, two to a line. An entry that is false is left out. */
export const Basic = ({ items }: { items: readonly (BasicItemContent | false)[] }) => (
  <section className={style.card}>
    <h2 className={style.title}>基本信息</h2>
    <dl className={style.items}>
      {items.map(
        (item) =>
          item && (
            <div key={item.title} className={style.item} data-wide={item.isWide || undefined}>
              <dt>{item.title}</dt>
              <dd>{item.content || '-'}</dd>
            </div>
          ),
      )}
    </dl>
  </section>
);

/** The photos of an order's papers. */
export const photosItem = (
  title: string,
  photos: readonly string[] | null,
  dispatch: Dispatch,
): BasicItemContent => ({
  title,
  content: photos?.length ? (
    <KQLinkButton text="查看" onPressed={() => dispatch(OrderDisplayAction.viewAttachments(photos))} />
  ) : null,
});
