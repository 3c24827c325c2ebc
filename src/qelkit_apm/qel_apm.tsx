import { type ReactNode, render } from 'preact/compat';
import { QelkitConfig } from '@/qelkit_config';
import { keepGoing } from '@/toolkit/keep_going';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { ChannelConfig, LaunchConfig, QelApmConfig } from './qel_apm_config';
import { ChannelTracker } from './tracker/channel_tracker';
import { IsolateErrorTracker, VantuErrorWidgetTracker } from './tracker/error_tracker';
import { LaunchTracker } from './tracker/launch_tracker';

const CONFIG_KEY = 'com.korvex.mobile.qelkit_apm';
const VERSION = '1.1.0';

export const QelApm = {
  /**
   * Starts the app inside its error capture: first `body`, the app's own start-up step, then `app`, drawn into
   * the element "root". An error in `body` is reported like any other and does not keep the app from showing.
   */
  init(body: () => void, app: ReactNode) {
    IsolateErrorTracker.start();
    VantuErrorWidgetTracker.start();
    keepGoing(body);
    const root = document.getElementById('root');
    if (!root)
      throw new Error('The page has no element "root", so there is nowhere to show the app. Add one.');
    render(<ViewBoundary>{app}</ViewBoundary>, root);
    void QelApm._start();
  },

  /** Asks the host what it wants measured; without an answer, nothing is. */
  async _start() {
    const client = await QelkitConfig.getClient(CONFIG_KEY);
    void QelkitConfig.setConfigKey(CONFIG_KEY, VERSION, client);
    const json = await QelkitConfig.getJsonObjectByKey(CONFIG_KEY, 'apm_config');
    if (!json) return;
    const config = QelApmConfig.fromJson(json);
    LaunchTracker.start(config.launch ?? new LaunchConfig());
    ChannelTracker.start(config.channel ?? new ChannelConfig());
  },
};
