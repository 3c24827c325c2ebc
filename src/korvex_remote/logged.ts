import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';

/** Writes into the host's log that something has failed, where nobody waits for it. */
export const logged = (what: string) => (error: unknown) =>
  RetailLogChannel.error('korvex_remote', `${what}: ${error}`);
