import { CodeChannel } from './code_channel';
import type { Code, ListenerOwner, OnScanListener } from './on_scan_listener';

/** The card reader. Pages listen to it as they do to the scan gun, but get each number as it was read. */
class ReadCardChannel extends CodeChannel {
  register(owner: ListenerOwner, onScanResult: (cardNumber: Code) => void): OnScanListener {
    return this.add(owner, onScanResult);
  }
}

export const RetailReadCardChannel = new ReadCardChannel('retail_read_card_channel', 'OnReadCardListener');
