import { softKeyboard } from '@/toolkit/soft_keyboard';
// These take up calls of the host, which come whatever page is open.
import './retail_account';
import './retail_sale_channel';
import { RetailKeyboardListener } from './retail_keyboard_listener';

/** What listens to the host from the start of the app. */
export function startChannels() {
  RetailKeyboardListener.setKeyboardListener(({ isShow, height }) => {
    softKeyboard.setHeight(isShow ? height : 0);
  });
}
