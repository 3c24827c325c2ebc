import { twin } from '../host/twin';

export default twin('retail_native_channel', {
  /** The log shows the call itself. */
  trackEvent: () => true,
});
