/*
 * Draws the top of an order in up to three parts, each left out when it has nothing to show.
 * Marking with stars changes nothing here: it sends an event string through onEvent, and the new
 * number shows only when a changed header comes in.
 */
import { KQButton } from '@/qelkitplugins_ui';
import { CopyButton } from '@/trade_common_plugin/common/widget/copy_button';
import { SmallTag } from '@/trade_common_plugin/common/widget/small_tag';
import { StarView } from '@/trade_common_plugin/common/widget/star_view';
import type { Header } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import style from './kq_trade_detail_header.module.css';

interface Props {
  header: Header;
  onEvent: (event: string) => unknown;
}

/** The order's state, its stars, and when and by which number it was made. */
export function KQTradeDetailHeader({ header, onEvent }: Props) {
  // A missing starNum counts as 0, which hides the button for taking the stars away; 3 shows it.
  // The stars need only needShowStarView, so they appear even without a title.
  const { title, desc, needShowStarView, starNum, tag, info, copyText: number } = header;
  // Three stars become "operation?code=add_star&star=3"; the button that removes them sends star=0
  // by the same path.
  const mark = (stars: number) => onEvent(`operation?code=add_star&star=${stars}`);
  return (
    <header className={style.header}>
      {(title || needShowStarView) && (
        <div className={style.line}>
          <h1>{title}</h1>
          {needShowStarView && <StarView stars={starNum ?? 0} onMark={mark} />}
          {needShowStarView && (starNum ?? 0) > 0 && (
            <KQButton title="取消加星" size="small" type="ghost" onPressed={() => mark(0)} />
          )}
        </div>
      )}
      {desc && <p>{desc}</p>}
      {(tag || info || number) && (
        <div className={style.line}>
          {tag && <SmallTag text={tag} />}
          <small>{info}</small>
          {number && <CopyButton text={number} />}
        </div>
      )}
    </header>
  );
}
