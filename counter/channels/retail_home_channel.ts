/*
 * Opens and closes the app's modals as pages of the host.
 */
import { showMenuBar } from '../host/menu_bar';
import { closePage, openPage } from '../host/pages';
import { twin } from '../host/twin';

export default twin('retail_home_channel', {
  openModal: async ({ url, params, presentModalType, outsideClose }) => {
    const side = presentModalType === 'right' ? 'right' : null;
    // A page that gives back nothing is answered with an empty object, never with null.
    return (await openPage(url, params ?? null, { side, outsideClose })) ?? {};
  },
  closeModal: () => closePage(),
  close_vantu_page: () => closePage(),
  showMenuBar,
});
