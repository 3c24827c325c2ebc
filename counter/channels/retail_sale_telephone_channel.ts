/*
 * Acts on the app's handling of a telephone booking. The status 'reviewed' accepts the booking
 * with that phone and time, and then, as for any other status, the till shows a message.
 */
import { OperationStatus } from '@/sale_pad_plugin/feature/telephone/definition/operation_status';
import { tillSays } from '../host/till_message';
import { twin } from '../host/twin';
import { acceptBooking } from '../shop/booking/bookings';

export default twin('retail_sale_telephone_channel', {
  operationStatusKey({ operationStatus, bookingPhone, bookingTime }) {
    if (operationStatus === 'reviewed') acceptBooking(bookingPhone, bookingTime);
    // A status that isn't listed is shown by its raw key.
    const asked = Object.values(OperationStatus).find(({ key }) => key === operationStatus);
    tillSays(`收银台处理：${asked?.text ?? operationStatus} ${bookingPhone}`);
  },
});
