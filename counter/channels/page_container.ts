import { openNativePage } from '../host/native_pages';
import { twin } from '../host/twin';

export default twin('page_container', {
  open: ({ name, args }) => openNativePage(name, args),
  /** The tablet on the screen has no status bar; the log shows the call. */
  statusBar: () => null,
});
