import type { ReactNode } from 'preact/compat';
import { KQPicture } from '../icon/kq_picture';
import style from './empty_view.module.css';

const pictures = {
  goods: 'goods',
  order: 'other',
  shop: 'other',
  shoppingCart: 'other',
  apps: 'other',
  favorite: 'other',
  leaderboard: 'other',
  message: 'other',
  update: 'other',
  amount: 'other',
  card: 'other',
  coupon: 'other',
  rules: 'other',
  customer: 'other',
  id: 'other',
  saler: 'other',
  barCode: 'other',
  qrCode: 'other',
  data: 'data',
  error: 'other',
  network: 'other',
  search: 'search',
  waiting: 'other',
} as const;

export type KQEmptyViewAssetType = keyof typeof pictures;

interface Props {
  /** The picture above the text; none without it. */
  assetType?: KQEmptyViewAssetType;
  title?: string;
  /** What can be done about it, such as a button. */
  footer?: ReactNode;
}

/** What stands where a list or page has nothing to show. */
export const KQEmptyView = ({ assetType, title, footer }: Props) => (
  <div className={style.view}>
    {assetType && <KQPicture name={pictures[assetType]} />}
    {title && <p className={style.title}>{title}</p>}
    {footer}
  </div>
);
