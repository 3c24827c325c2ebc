import { readSetting } from '../host/settings';
import { twin } from '../host/twin';

/** Which host owns these is no secret here; a real host reads its own from its settings. */
const client = { clientId: '0123456789abcdef01', clientSecret: '0123456789abcdef0123456789abcdef' };

export default twin('qelkit_config', {
  getClient: () => client,
  setConfigKey: () => null,
  /** Monitoring is off until `counter.set('apm_config', {channel: {enable: true}})`. */
  getJsonObjectByKey: ({ key }) => readSetting(key, null),
});
