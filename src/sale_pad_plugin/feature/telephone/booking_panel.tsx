/*
 * Shows up to two bookings of a caller: one to be reviewed and one whose guests are still to come.
 * The helpers pick them from the list, and each line appears on its own when its booking is found.
 * With neither, an empty block takes their place, also while the list is still empty.
 */
import type { BookingListItemResponse } from './model/booking_list_response';
import { getNotArriveStore, getNotReviewedData } from './telephone_state_data';
import style from './telephone_view.module.css';

/** The caller's open bookings, the next one of each kind. */
export function BookingPanel({ bookings }: { bookings: readonly BookingListItemResponse[] }) {
  const notReviewed = getNotReviewedData(bookings);
  const notArrived = getNotArriveStore(bookings);
  // What stands below must not jump when they come.
  if (!notReviewed && !notArrived) return <div className={style.noBookings} />;
  return (
    <section className={style.bookings} aria-label="预订单">
      {notReviewed && (
        <p>
          <span className={style.hint}>预订单</span> <Booking status="待审核" of={notReviewed} />
        </p>
      )}
      {notArrived && (
        <p>
          <Booking status="待到店" of={notArrived} />
        </p>
      )}
    </section>
  );
}

const Booking = ({ status, of }: { status: string; of: BookingListItemResponse }) => (
  <>
    <span className={style.tag}>{status}</span> {of.bookingStartTime} {of.dinnerNum}人
  </>
);
