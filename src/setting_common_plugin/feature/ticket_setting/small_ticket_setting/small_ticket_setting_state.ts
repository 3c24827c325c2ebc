import { loads } from '@/common_plugin/load';
import { id, int } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import { type PrinterCopiesModel, TicketSettingService } from '../ticket_setting_service';
import {
  type ChannelCopies,
  copiesOf,
  switched,
  type TicketChannel,
  ticketChannels,
} from './ticket_channels';

/** What the till prints by itself, and what the printer prints besides; shops of old have only the first. */
export const rules = loads('rules', async ({ state }: { state: SmallTicketSettingState }) => {
  const isNew = await TicketSettingService.queryMerchantIsNew();
  const [local, cloud] = await Promise.all([
    TicketSettingService.queryLocalShopPrinterSetting(),
    isNew ? TicketSettingService.queryCloudShopPrinterSetting(state.cloudInfoId) : null,
  ]);
  return { local, cloud };
});

export class SmallTicketSettingState extends pageState('SmallTicketSettingPage', {
  cloudInfoId: id.or(0),
  /** -1: not on the server yet; -2: cannot be. */
  cloudType: int.or(0),
}) {
  rules = rules.initial();
  channels: ChannelCopies = [];
  /** Whether a switch was used since the page was opened or saved. */
  isChanged = false;
}

export const SmallTicketSettingAction = actionTypes('SmallTicketSettingAction', {
  change: payload<{ channel: TicketChannel; isOn: boolean }>(),
  commit: payload(),
  saved: payload(),
  back: payload(),
});

export const smallTicketSettingReducers = reducerTable<SmallTicketSettingState>()
  .on(rules.loaded, (state, { cloud }) => copyWith(state, { channels: cloud ? copiesOf(cloud) : [] }))
  .on(SmallTicketSettingAction.change, (state, { channel, isOn }) => {
    const cloud = state.rules.value?.cloud as PrinterCopiesModel;
    const channels = [...state.channels];
    channels[ticketChannels.indexOf(channel)] = switched(cloud, channel, isOn);
    return copyWith(state, { channels, isChanged: true });
  })
  .on(SmallTicketSettingAction.saved, (state) => copyWith(state, { isChanged: false }));
