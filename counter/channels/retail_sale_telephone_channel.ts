import { twin } from '../host/twin';
import { acceptBooking } from '../shop/booking/bookings';

export default twin('retail_sale_telephone_channel', {
  operationStatusKey({ operationStatus, bookingPhone, bookingTime }) {
    if (operationStatus === 'reviewed') acceptBooking(bookingPhone, bookingTime);
  },
});
