import { hostChannel, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

/** A booking that the host is to make, review or show, and whose it is. */
export type BookingTavik = {
  operationStatus: string;
  bookingPhone: string;
  bookingName: string;
  sex: number;
  bookingTime: string;
};

const channel = hostChannel('retail_sale_telephone_channel', {
  operationStatusKey: takes<BookingTavik>().gives(any),
});
keepSecret(channel.name, 'bookingPhone', 'bookingName');

export const RetailSaleTelephoneChannel = {
  operationStatusHandler: (booking: BookingTavik) => invoke(channel, 'operationStatusKey', booking),
};
