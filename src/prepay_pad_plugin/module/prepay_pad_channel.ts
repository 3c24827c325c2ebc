import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { hostChannel, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import { isTyping } from '@/toolkit/text';
import { PrepayUtils } from '../common/definition/prepay_utils';
import type { PhysicalCardModel } from '../feature/physical_card/model/physical_card_model';

const channel = hostChannel('PrepayPadModuleService', {
  clearFocus: takes().gives(any),
  addPhysicalCard: takes<Record<string, unknown>>().gives(any),
});
keepSecret(channel.name, 'startCardNumber', 'endCardNumber', 'allCardNumber');

export const PrepayPadChannel = {
  /** Has the host drop the input focus that it holds, unless somebody types: he would lose the keyboard. */
  clearFocus() {
    if (!isTyping()) invoke(channel, 'clearFocus', null).catch(() => {});
  },

  /** Puts cards that have been checked into the cart of the till. */
  async addPhysicalCard(card: PhysicalCardModel): Promise<void> {
    const allCardNumber = PrepayUtils.getAllCardNumber(card.startCardNumber, card.count);
    void EventTracker.trackEvent('add_physical_card', {
      eventName: '添加实体卡',
      eventParam: {
        card_input_type: card.cardInputType,
        sell_type: card.type,
        card_num: allCardNumber.length,
        tag_id: card.templateModel?.tagId ?? null,
      },
    });
    await invoke(channel, 'addPhysicalCard', copyWith(card, { allCardNumber }).toJson());
  },
};
