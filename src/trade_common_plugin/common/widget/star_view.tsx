/*
 * Draws five stars to tap and lights those up to the given number, none for 0. A tap only reports
 * its star through onMark; the row changes once the parent passes new stars.
 */
import style from './star_view.module.css';
import { TapButton } from './tap_button';
import { TradePicture } from './trade_picture';

interface Props {
  stars: number;
  onMark: (stars: number) => unknown;
}

/** The clerk's mark on an order, up to five stars. */
export const StarView = ({ stars, onMark }: Props) => (
  <fieldset className={style.stars} aria-label={`${stars} 星`}>
    {[1, 2, 3, 4, 5].map((star) => (
      <TapButton key={star} label={`标记 ${star} 星`} onTap={() => onMark(star)}>
        <TradePicture name="star" size={25} color={star <= stars ? '#ffb400' : 'var(--kq-line)'} />
      </TapButton>
    ))}
  </fieldset>
);
