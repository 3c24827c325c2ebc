import { KQButton } from '@/qelkitplugins_ui';
import { StarView } from '@/trade_common_plugin/common/widget/star_view';
import type { Header } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import style from './header_view.module.css';

interface Props {
  header: Header | null;
  /** 0 takes the mark away. */
  onMark: (stars: number) => unknown;
}

/** The order's state, its stars, and the number that the customer is called by. */
export function HeaderView({ header, onMark }: Props) {
  const stars = header?.starNum ?? 0;
  return (
    <header className={style.header}>
      <div className={style.line}>
        <h2>{header?.title}</h2>
        {header?.needShowStarView && <StarView stars={stars} onMark={onMark} />}
        {stars > 0 && <KQButton title="取消加星" size="small" type="ghost" onPressed={() => onMark(0)} />}
        {header?.outMeal && <span>{header.outMeal}</span>}
      </div>
      {header?.desc && <p>{header.desc}</p>}
    </header>
  );
}
