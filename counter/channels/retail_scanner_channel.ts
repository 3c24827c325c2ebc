/*
 * Beeps for the outcome of a scan, with one error sound for both kinds of failure, and tells
 * whether TikTok verification is on.
 */
import { beep } from '../host/beep';
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const supportTikTok = setting({
  name: 'supportTikTok',
  domain: '核销',
  title: '支持抖音核销',
  initial: true,
});

export default twin('retail_scanner_channel', {
  playVoiceSuccess: () => beep('success'),
  playVoiceError: () => beep('error'),
  playVerifyFailVoiceIfNeeded: () => beep('error'),
  supportTikTokVerify: () => supportTikTok.value,
});
