import { startChannels } from '@/common_plugin/service/channel/start_channels';
import '@/qelkitplugins_ui/common/base';
import { sayFailure } from '@/common_plugin/utils/say_failure';
import { IsolateErrorTracker, QelApmBinaryMessenger, QelApmNavigatorObserver } from '@/qelkit_apm';
import { connectHost, waitForHost } from '@/toolkit/host_link';
import { answerHost, type PageBuilder, Pages, pageContainer } from '@/toolkit/page_container';
import { AppNavigatorObserver } from './app_navigator_observer';
import style from './lumo_pad.module.css';
import { VelmorRouterRegister } from './velmor_router_register';

/** What stands below all pages. No module can take its place. */
const homePage: PageBuilder = () => <p className={style.centred}>Home</p>;

/** The app's own start-up step, run inside the error capture before anything is drawn. */
export function startApp() {
  IsolateErrorTracker.isSaid = sayFailure;
  connectHost(new QelApmBinaryMessenger(waitForHost()));
  pageContainer.observe(new AppNavigatorObserver());
  pageContainer.observe(new QelApmNavigatorObserver());
  pageContainer.start({ ...VelmorRouterRegister.load(), '/': homePage });
  answerHost();
  startChannels();
}

/** The root of all that the app shows. */
export const createApp = () => <Pages />;
