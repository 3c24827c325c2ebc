import { type HostTransport, withoutNumbers, withoutSecrets, writeJson } from '@/toolkit/host_link';
import type { ChannelConfig } from '../qel_apm_config';
import { QelApmTrack } from '../qel_apm_track';

interface ChannelInfo {
  channelName: string;
  method: string;
  arguments: unknown;
  costTime: number;
}

let enabled = false;
let blacklist = new Set<string>();

export const ChannelTracker = {
  start({ enable, blackList }: ChannelConfig) {
    enabled = enable;
    // Measuring the tracker's own channel would make each measurement cause the next one.
    blacklist = new Set([...blackList, 'qel_eventtracker_plugin']);
  },

  measures: (channel: string) => enabled && !blacklist.has(channel),

  report({ channelName, method, arguments: args, costTime }: ChannelInfo) {
    const sent = writeJson(withoutSecrets(args ?? null, channelName, withoutNumbers));
    // Type 0 marks a channel of the host.
    void QelApmTrack.trackEvent('VANTU_CHANNEL', { channelName, method, arguments: sent, costTime, type: 0 });
  },
};

/**
 * Measures how long the host takes to answer, when the host wants to know. The calls themselves pass unchanged:
 *
 *     connectHost(new QelApmBinaryMessenger(transport));
 */
export class QelApmBinaryMessenger implements HostTransport {
  readonly listen: HostTransport['listen'];
  readonly handle: HostTransport['handle'];

  constructor(private readonly _transport: HostTransport) {
    this.listen = _transport.listen.bind(_transport);
    this.handle = _transport.handle.bind(_transport);
  }

  async call(channelName: string, method: string, args: unknown): Promise<unknown> {
    if (!ChannelTracker.measures(channelName)) return this._transport.call(channelName, method, args);
    const start = performance.now();
    const reply = await this._transport.call(channelName, method, args);
    const costTime = Math.round(performance.now() - start);
    try {
      ChannelTracker.report({ channelName, method, arguments: args, costTime });
    } catch (error) {
      console.warn(`The call ${channelName}/${method} could not be measured:`, error);
    }
    return reply;
  }
}
