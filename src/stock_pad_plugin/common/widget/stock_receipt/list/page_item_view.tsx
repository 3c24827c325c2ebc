/*
 * Draws one order of a list as a single button: number, tag and status on top, then the titled
 * contents, then the description parts joined by "，". Titles and labels serve as keys, so they
 * must not repeat within a row.
 */
import { Fragment } from 'preact/compat';
import { KQTag, usePress } from '@/qelkitplugins_ui';
import type { PageItem, PageItemDescription } from './page_item';
import style from './page_item_view.module.css';

interface Props {
  item: PageItem;
  isSelected: boolean;
  onSelect: () => unknown;
}

/**
 * `isSelected || undefined` leaves `aria-current` off the other rows altogether. Content that is
 * "" gets the dash just as null does.
 */
export const PageItemView = ({ item, isSelected, onSelect }: Props) => (
  <button type="button" className={style.row} aria-current={isSelected || undefined} {...usePress(onSelect)}>
    <span className={style.headline}>
      {item.bizBillNo}
      {item.tag && <KQTag type="small" text={item.tag} />}
      <b className={style.status} data-style={item.status.style ?? 'normal'}>
        {item.status.text}
      </b>
    </span>
    {item.contents.map(({ title, content }) => (
      <span key={title} className={style.content}>
        <span className={style.label}>{title}</span>
        {content || '-'}
      </span>
    ))}
    <span className={style.description}>
      {item.description.map((part, at) => (
        <Fragment key={part.label}>
          {at > 0 && '，'}
          <Part {...part} />
        </Fragment>
      ))}
    </span>
  </button>
);

/**
 * A value of 0 is shown as 0; null leaves the bold part empty, without a dash.
 */
const Part = ({ label, value, unit }: PageItemDescription) => (
  <>
    {label} <b>{value}</b> {unit}
  </>
);
