import { int, model, text } from '@/toolkit/model';

export enum PhoneStatus {
  ended = 1,
  ringing = 2,
  connected = 3,
  callingOut = 4,
}

/** An event of the telephone line; the duration is in seconds. */
export class TelephoneMessageData extends model('TelephoneMessageData', {
  status: int.required,
  callDuration: int.required,
  phoneNumber: text.or(''),
}) {}
