/*
 * Reads the reply with a caller's bookings into typed items, and names the two statuses that a
 * booking is told apart by.
 */
import { int, model, shownListOf, snakeKeys, text } from '@/toolkit/model';

export enum BookingStatus {
  notReviewed = 10,
  notArrived = 40,
}

export class BookingListItemResponse extends model(
  'BookingListItemResponse',
  snakeKeys({ bookingStartTime: text, bookingStatus: int, dinnerNum: int }),
) {}

export class BookingListResponse extends model('BookingListResponse', {
  items: shownListOf(() => BookingListItemResponse),
}) {}
