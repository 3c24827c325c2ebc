/*
 * Expands one sale, given as a start number and a count, into a row for each card with the price
 * of a single card. The state's constructor does the reading and remembers a failure instead of
 * throwing, so the page still opens. The effect that runs at the start then tracks the opening and
 * tells the clerk of that failure. Without a `card_model` the page stays empty, and nothing is
 * tracked or said.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQDashedLine } from '@/common_plugin/widget/ui_kits/dashed_line';
import { KQToast } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { any, model, number, text } from '@/toolkit/model';
import { effectTable, Lifecycle, page, pageState, type ViewProps } from '@/toolkit/page_store';
import { PrepayUtils } from '../../../common/definition/prepay_utils';
import style from './physical_card_detail_page.module.css';
import { SidePage } from './side_page';

/** A sale of cards, as the till has got it. */
const CardRange = model('CardRange', {
  startCardNumber: text.required,
  count: number.required,
  singlePrincipal: number.required,
});

class PhysicalCardDetailState extends pageState('PhysicalCardDetailPage', { card_model: any }) {
  /**
   * These defaults are also what a broken sale shows: no rows and a price of 0.
   */
  cards: readonly string[] = [];
  price = 0;
  /** The sale cannot be read. */
  isBroken = false;

  /**
   * Reading can fail on a missing field or while the numbers are worked out. `price` is set last,
   * so a failure leaves both defaults in place.
   */
  constructor(args: object) {
    super(args);
    if (!this.card_model) return;
    try {
      const { startCardNumber, count, singlePrincipal } = CardRange.fromJson(this.card_model);
      this.cards = PrepayUtils.getAllCardNumber(startCardNumber, count);
      this.price = singlePrincipal;
    } catch {
      // Only noted here, since the toast needs an anchor, which the effect gets and the
      // constructor does not.
      this.isBroken = true;
    }
  }
}

const PhysicalCardDetailView = ({ state }: ViewProps<PhysicalCardDetailState>) => {
  // Each row stands for one card, so the unit price and the total after "x1" are the same text.
  const price = `￥${NumAmountUtils.realPriceDisplay(state.price)}`;
  return (
    <SidePage title="号段详情">
      <LongList
        rowHeight={100}
        rows={rowsOf(state.cards, String, (number) => (
          <div className={style.card}>
            <p>
              <span className={style.tag}>实体卡</span>
              {number}
            </p>
            <p className={style.amounts}>
              <span>{price}</span>
              <span>x1</span>
              <span>{price}</span>
            </p>
            <KQDashedLine />
          </div>
        ))}
      />
    </SidePage>
  );
};

/**
 * Runs after the state is built, so `cards` is already filled: a sale of 20 cards is tracked with
 * `card_num` 20, a broken one with 0.
 */
const effects = effectTable<PhysicalCardDetailState>().on(Lifecycle.initState, ({ anchor, state }) => {
  if (!state.card_model) return;
  void EventTracker.trackEvent('open_card_detail_page', {
    eventName: '打开号段详情页面',
    eventParam: { card_num: state.cards.length },
  });
  if (state.isBroken) KQToast.showError(anchor, '数据异常');
});

/** The cards of one sale, which the host opens from its cart. */
export const PhysicalCardDetailPage = page({
  initState: ({ args }) => new PhysicalCardDetailState(args),
  view: PhysicalCardDetailView,
  effects,
});
