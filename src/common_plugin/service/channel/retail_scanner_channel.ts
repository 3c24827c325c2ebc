import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, bool } from '@/toolkit/model';

const channel = hostChannel('retail_scanner_channel', {
  playVoiceSuccess: takes().gives(any),
  playVoiceError: takes().gives(any),
  playVerifyFailVoiceIfNeeded: takes().gives(any),
  supportTikTokVerify: takes().gives(bool.or(false)),
});

/** The sounds after a scan. */
export const RetailScannerChannel = {
  async playVoiceSuccess() {
    await invoke(channel, 'playVoiceSuccess', null);
  },
  async playVoiceError() {
    await invoke(channel, 'playVoiceError', null);
  },
};

export const RetailVerifyChannel = {
  /** The host decides whether a refused code is heard. */
  async playVerifyFailVoiceIfNeeded() {
    await invoke(channel, 'playVerifyFailVoiceIfNeeded', null);
  },
  /** Whether the host can verify vouchers of that platform. */
  supportTikTok: () => invoke(channel, 'supportTikTokVerify', null),
};
