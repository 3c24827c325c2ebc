import { hostChannel, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { any, isObject, ReadError, record, rule } from '@/toolkit/model';

/** Who asks the configuration service. The host keeps both; they are never shown, stored or logged here. */
export interface ConfigClient {
  clientId: string;
  clientSecret: string;
}

const client = rule<ConfigClient>((value) => {
  if (isObject(value) && typeof value.clientId === 'string' && typeof value.clientSecret === 'string')
    return { clientId: value.clientId, clientSecret: value.clientSecret };
  // The usual message would quote what came, and end in a crash report.
  throw new ReadError('qelkit_config/getClient: expected the texts "clientId" and "clientSecret".');
});

const channel = hostChannel('qelkit_config', {
  getClient: takes<{ configKey: string }>().gives(client.required),
  setConfigKey: takes<{ configKey: string; version: string } & ConfigClient>().gives(any),
  getJsonObjectByKey: takes<{ configKey: string; key: string }>().gives(record(any)),
});
keepSecret(channel.name, 'clientId', 'clientSecret');

/** The host's configuration service. */
export const QelkitConfig = {
  getClient: (configKey: string) => invoke(channel, 'getClient', { configKey }),

  async setConfigKey(configKey: string, version: string, by: ConfigClient) {
    await invoke(channel, 'setConfigKey', { configKey, version, ...by });
  },

  getJsonObjectByKey: (configKey: string, key: string) =>
    invoke(channel, 'getJsonObjectByKey', { configKey, key }),
};
