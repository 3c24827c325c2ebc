import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';

type Parameters = Record<string, unknown>;

const tagOf = (tag: string) => `setting—${tag}`;
const track = (eventId: string, eventParam: Parameters, eventName?: string) =>
  void EventTracker.trackEvent(eventId, { eventParam, eventName });

/** How all device settings write to the host's log and tell what the user did. */
export const SettingGlobal = {
  logI: (tag: string, message: string) => RetailLogChannel.info(tagOf(tag), message),
  error: (tag: string, message: string) => RetailLogChannel.error(tagOf(tag), message),
  failed: (tag: string, what = '') => RetailLogChannel.failed(tagOf(tag), what),

  /** Also for who watches the console. */
  logIAndPint(tag: string, message: string) {
    console.debug(`${tag}__${message}`);
    SettingGlobal.logI(tag, message);
  },

  deviceTrackEvent: (parameters: Parameters, name: string) => track('retail_device_info', parameters, name),
  printRuleTrackEvent: (parameters: Parameters, name: string) =>
    track('retail_device_print_rule', parameters, name),

  /** 1: the till's own orders print on the device. */
  localPrintSwitchSettingTrack: (deviceId: string, status: number) =>
    track('retail_device_info', {
      printBizTypeKey: 'localPrintSwitchSetting',
      operateType: 'switch',
      deviceId,
      isLocalPrint: status === 1,
    }),
};
