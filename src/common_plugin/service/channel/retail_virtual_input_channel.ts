import { type RefObject, useLayoutEffect } from 'preact/compat';
import { useLatest } from '@/toolkit/use_latest';
import { CodeChannel } from './code_channel';
import type { Code, ListenerOwner, OnScanListener } from './on_scan_listener';

/**
 * The scan gun. A page's effect takes its codes with one call and leaves by itself when the page closes:
 *
 *     RetailVirtualInputChannel.register(context, (code) => context.dispatch(GoodsAction.scanned(code)));
 */
class VirtualInputChannel extends CodeChannel {
  /** `handleCode` turns each code into the one the page wants, as where the shop cuts long barcodes. */
  register(
    owner: ListenerOwner,
    onScanResult: (code: Code) => void,
    handleCode: (code: Code) => Code = (code) => code,
  ): OnScanListener {
    return this.add(owner, (code) => onScanResult(handleCode(code)));
  }
}

export const RetailVirtualInputChannel = new VirtualInputChannel(
  'retail_virtual_input_channel',
  'OnScanListener',
);

/** The same for a view without effects of its own: it takes codes while the element stands on the page on top. */
export function useScanListener(element: RefObject<Element | null>, onScanResult: (code: Code) => void) {
  const onCode = useLatest(onScanResult);
  useLayoutEffect(() => {
    let anchor = element.current;
    const owner = {
      mounted: true,
      get anchor() {
        // Without its element the view does not listen; no anchor at all would stand for the app, which always does.
        anchor = element.current ?? anchor;
        return anchor;
      },
    };
    const listener = RetailVirtualInputChannel.register(owner, (code) => onCode.current(code));
    return () => listener.disposeListen();
  }, [element, onCode]);
}
