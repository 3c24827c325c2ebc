/*
 * Shows a side page with the card numbers it gets in its arguments, each with its position counted
 * from 1. The numbers go straight from the arguments into the state and from there into a long
 * list. Nothing can be chosen here, and the page asks no service.
 */
import { LongList, rowsOf } from '@/toolkit/long_list';
import { list, text } from '@/toolkit/model';
import { page, pageState, type ViewProps } from '@/toolkit/page_store';
import style from './physical_card_activated_page.module.css';
import { SidePage } from './side_page';

/**
 * Falls back to an empty list, in which case the header stands alone.
 */
class PhysicalCardActivatedState extends pageState('PhysicalCardActivatedPage', {
  cardNoArray: list(text.required).or([]),
}) {}

const PhysicalCardActivatedView = ({ state }: ViewProps<PhysicalCardActivatedState>) => (
  <SidePage title="不可售卡号">
    <div className={style.cards}>
      <LongList
        rowHeight={40}
        header={
          <div className={style.header}>
            <span>序号</span>
            <span>卡号</span>
          </div>
        }
        rows={rowsOf(state.cardNoArray, String, (number, index) => (
          <div className={style.card}>
            <span>{index + 1}</span>
            <span>{number}</span>
          </div>
        ))}
      />
    </div>
  </SidePage>
);

/** The numbers of a range that cannot be sold. */
export const PhysicalCardActivatedPage = page({
  initState: ({ args }) => new PhysicalCardActivatedState(args),
  view: PhysicalCardActivatedView,
});
