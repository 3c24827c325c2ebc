import type { HostOpening } from './host_opening';
import { LayerEntry, LayerStack } from './layer_stack';
import { Layers } from './layers';
import type { PageRoute } from './page_observer';
import type { PageArguments, PageBuilder } from './route';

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
  ) {
    super(stack, { kind: 'page', name }, (page) => <PageView page={page as OpenPage} />);
    opening?.enter(this);
    void this.closed.then(() => this.layers.closeAll());
  }
}

const PageView = ({ page }: { page: OpenPage }) => (
  <Layers stack={page.layers}>{page.build(page.name, page.args, page.instanceId)}</Layers>
);
