import { softKeyboard } from '@/toolkit/soft_keyboard';
// These take up calls of the host, which come whatever page is open.
import './retail_account';
import './retail_sale_channel';
import { RetailKeyboardListener } from './retail_keyboard_listener';
import { RetailReadCardChannel } from './retail_read_card_channel';
import { RetailTelephoneChannel } from './retail_telephone_channel';
import { RetailVirtualInputChannel } from './retail_virtual_input_channel';

/** What listens to the host from the start of the app: a page that has just opened hears the very next scan. */
export function startChannels() {
  RetailVirtualInputChannel.start();
  RetailReadCardChannel.start();
  RetailTelephoneChannel.start();
  RetailKeyboardListener.setKeyboardListener(({ isShow, height }) => {
    softKeyboard.setHeight(isShow ? height : 0);
  });
}
