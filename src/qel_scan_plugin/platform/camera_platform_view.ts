import { autoUpdate } from '@floating-ui/dom';
import { lingerAfterClosing } from '@/toolkit/page_container';
import { QelScanPlugin, type ScannerPlace } from '../qel_scan_plugin';
import { pageEntered } from './page_entrance';
import { seeThrough } from './see_through';

interface Reports {
  onCreated(): void;
  /** The host shows no camera. */
  onRefused(error: unknown): void;
  onCode(code: string): void;
  /** The picture is about to go, a moment before its page. */
  onLeaving(): void;
}

const REMOVED_BEFORE_PAGE = 100;
const RESUMES_AFTER = 200;

/**
 * The host's camera behind an element of the page, from the end of the page's entrance until shortly before the page
 * leaves: a picture of the host doesn't move along with a page that slides.
 */
export class CameraPlatformView {
  private readonly _plugin: QelScanPlugin;
  private _gone = false;
  private _resuming: ReturnType<typeof setTimeout> | undefined;
  private _stopFollowing = () => {};
  private _closeHole = () => {};

  constructor(
    private readonly _element: HTMLElement,
    private readonly _reports: Reports,
  ) {
    this._plugin = new QelScanPlugin(_reports.onCode);
    void this._create();
    void lingerAfterClosing(_element, REMOVED_BEFORE_PAGE).then(() => {
      this.remove();
      _reports.onLeaving();
    });
  }

  /** A moment later, as the camera may just have been created. Pausing meanwhile holds. */
  resumeScan() {
    clearTimeout(this._resuming);
    if (this._gone) return;
    this._resuming = setTimeout(() => this._plugin.resumeScan(), RESUMES_AFTER);
  }

  pauseScan() {
    clearTimeout(this._resuming);
    if (this._gone) return;
    void this._plugin.pauseScan();
  }

  remove() {
    if (this._gone) return;
    this._gone = true;
    clearTimeout(this._resuming);
    this._stopFollowing();
    this._closeHole();
    this._plugin.remove();
  }

  private async _create() {
    await pageEntered(this._element);
    if (this._gone) return;
    const place = this._place();
    try {
      await this._plugin.create(place);
    } catch (error) {
      if (!this._gone) this._reports.onRefused(error);
      return;
    }
    if (this._gone) return;
    this._follow(place);
    this._reports.onCreated();
  }

  private _follow(place: ScannerPlace) {
    let last = JSON.stringify(place);
    this._stopFollowing = autoUpdate(this._element, null, () => {
      this._closeHole();
      this._closeHole = seeThrough(this._element);
      const now = this._place();
      if (JSON.stringify(now) === last) return;
      last = JSON.stringify(now);
      void this._plugin.move(now);
    });
  }

  private _place(): ScannerPlace {
    const { left, top, width, height } = this._element.getBoundingClientRect();
    return { left, top, width, height, devicePixelRatio };
  }
}
