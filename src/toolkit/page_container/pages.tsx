import { Layers } from './layers';
import { appLayers } from './open_layer';
import { pageContainer } from './page_container';

/** All that the app shows: its pages, and above them what belongs to none. */
export const Pages = () => (
  <Layers stack={appLayers}>
    <Layers stack={pageContainer.stack} />
  </Layers>
);
