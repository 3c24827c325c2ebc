import { openNativePage } from '../host/native_pages';
import { twin } from '../host/twin';

export default twin('page_container', {
  open: ({ name, args }) => openNativePage(name, args),
});
