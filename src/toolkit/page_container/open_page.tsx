import type { HostOpening } from './host_opening';
import type { LayerOptions } from './layer';
import { LayerEntry, LayerStack } from './layer_stack';
import { Layers } from './layers';
import style from './open_page.module.css';
import type { PageRoute } from './page_observer';
import type { PageArguments, PageBuilder } from './route';

/** How the host has a page shown that leaves the one below in sight: at the right, or in the middle. */
export interface PageModal {
  side: 'right' | null;
  /** Whether a tap beside it closes it. */
  outsideClose: boolean;
}

const layerOptions = (name: string, modal: PageModal | null): LayerOptions => ({
  kind: 'page',
  name,
  barrier: modal ? 'dimmed' : 'none',
  dismissible: modal?.outsideClose || 'back',
});

/** A page that stands in the container, with what it has opened on top of itself. */
export class OpenPage extends LayerEntry implements PageRoute {
  readonly layers = new LayerStack();

  constructor(
    stack: LayerStack,
    readonly name: string,
    readonly args: PageArguments | null,
    readonly instanceId: string,
    readonly build: PageBuilder,
    /** The host's request that this page belongs to. */
    readonly opening: HostOpening | null,
    readonly modal: PageModal | null,
  ) {
    super(stack, layerOptions(name, modal), (page) => <PageView page={page as OpenPage} />);
    opening?.enter(this);
    void this.closed.then(() => this.layers.closeAll());
  }

  /** A tap beside it goes to what it has opened, such as the keypad: all that is typed would go with the page. */
  override dismiss() {
    const [top] = this.layers.standing();
    if (!top || top.covers) super.dismiss();
    else top.dismiss();
  }
}

const PageView = ({ page }: { page: OpenPage }) => (
  <div className={style.page} data-modal={page.modal ? (page.modal.side ?? 'middle') : undefined}>
    <Layers stack={page.layers}>{page.build(page.name, page.args, page.instanceId)}</Layers>
  </div>
);
