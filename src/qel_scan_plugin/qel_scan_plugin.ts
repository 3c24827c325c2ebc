import { hostChannel, invoke, onHostCall, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

const viewType = 'com.korvex.mobile.plugin.qel_scan_plugin/scannerview';

/** Where the camera's picture stands in the web view, in CSS pixels, with the device pixels that each has. */
export interface ScannerPlace {
  left: number;
  top: number;
  width: number;
  height: number;
  devicePixelRatio: number;
}

const views = hostChannel(viewType, {
  create: takes<ScannerPlace & { id: number }>().gives(any),
  move: takes<ScannerPlace & { id: number }>().gives(any),
  remove: takes<{ id: number }>().gives(any),
});

let lastId = 0;

/** One camera view of the host, which stands behind the web view, and the channel of its own that it has. */
export class QelScanPlugin {
  private readonly _id = ++lastId;
  private readonly _channel = hostChannel(`${viewType}_${this._id}`, {
    resumeScan: takes().gives(any),
    pauseScan: takes().gives(any),
  });
  private readonly _stopListening: () => void;
  private _created: Promise<unknown> | undefined;

  constructor(onDecode: (code: string) => void) {
    this._stopListening = onHostCall(this._channel.name, 'onDecode', (code) => {
      if (code !== null) onDecode(String(code));
      return null;
    });
  }

  /** Rejects when the tablet has no camera, or the app may not use it. */
  create(place: ScannerPlace): Promise<unknown> {
    this._created = invoke(views, 'create', { id: this._id, ...place });
    return this._created;
  }

  move = (place: ScannerPlace) => invoke(views, 'move', { id: this._id, ...place });
  resumeScan = () => invoke(this._channel, 'resumeScan', null);
  pauseScan = () => invoke(this._channel, 'pauseScan', null);

  /** Takes away what the host shows, or is about to show; a camera that it has refused needs no removing. */
  remove() {
    this._stopListening();
    void this._created?.then(
      () => invoke(views, 'remove', { id: this._id }),
      () => {},
    );
  }
}
