import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

const channel = hostChannel('remote_channel', {
  isSunMi: takes().gives(any),
  isMT: takes().gives(any),
  syncClientDisconnect: takes<{ proactive: boolean }>().gives(any),
  hideFloating: takes().gives(any),
  onConnected: takes().gives(any),
  dismissDialog: takes<{ reason: 'connected' | 'connect failed' }>().gives(any),
  onAgree: takes().gives(any),
  onReject: takes().gives(any),
});

type Methods = typeof channel.methods;

/** True when the host says so. What fails is a no: assistance goes on without it. */
async function tell<Name extends keyof Methods>(
  name: Name,
  args: Parameters<typeof invoke<Methods, Name>>[2],
): Promise<boolean> {
  try {
    return (await invoke(channel, name, args)) === true;
  } catch (error) {
    RetailLogChannel.error('remote_channel', `${name}: ${error}`);
    return false;
  }
}

/** What the host's own views for remote assistance are told: the frame of the question, and the floating window. */
export const RemoteAssistChannel = {
  isSunMi: () => tell('isSunMi', null),
  isMt: () => tell('isMT', null),
  /** `proactive`: the host has ended it, not the client. */
  syncClientDisconnect: (proactive: boolean) => tell('syncClientDisconnect', { proactive }),
  hideFloating: () => tell('hideFloating', null),
  onConnected: () => tell('onConnected', null),
  /** The host closes the page then. */
  dismissDialog: (reason: 'connected' | 'connect failed') => tell('dismissDialog', { reason }),
  onAgree: () => tell('onAgree', null),
  onReject: () => tell('onReject', null),
};
