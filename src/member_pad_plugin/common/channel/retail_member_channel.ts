import { jsonText } from '@/common_plugin/service/channel/json_text';
import { answerOf, hostChannel, invoke, keepSecret, readJson, takes, writeJson } from '@/toolkit/host_link';
import { any, isObject, list, record } from '@/toolkit/model';

type JsonMap = Record<string, unknown>;

const channel = hostChannel('retail_member_pad_channel', {
  get_shopping_guide: takes<JsonMap>().gives(any),
  get_member_benefit_cards: takes<{ selectedBenefitCards: string; scene: string }>().gives(any),
  get_address_area: takes<JsonMap>().gives(any),
  get_date_from_picker: takes<JsonMap>().gives(any),
  notify_member_info_updated: takes<JsonMap>().gives(any),
  notify_member_info_created: takes<JsonMap>().gives(any),
  get_relation_template_list: takes<JsonMap>().gives(jsonText(list(record(any).required))),
});

keepSecret(channel.name, 'mobile', 'mobileStr', 'name', 'date_str');

/** What the host's pickers answer with: a map, or nothing when they were left. */
function chosen(reply: unknown): JsonMap | null {
  const answer = answerOf(reply);
  return isObject(answer) ? answer : null;
}

function readChosen(answer: unknown): JsonMap | null {
  try {
    return typeof answer === 'string' ? chosen(readJson(answer)) : null;
  } catch {
    return null;
  }
}

/** The member is saved, whether the host takes the news or not: a failure would sound as if he weren't. */
async function tell(news: 'notify_member_info_updated' | 'notify_member_info_created', member: JsonMap) {
  await invoke(channel, news, member).catch(() => {});
}

/** The host's part of the member pages: its pickers, and what it is told of a saved member. */
export const RetailMemberChannel = {
  getShoppingGuider: async (request: JsonMap) =>
    readChosen(await invoke(channel, 'get_shopping_guide', request)),

  /** Gives the cards to add and to take away, as JSON texts. */
  getMemberBenefitCards: async (selected: readonly JsonMap[], scene: string | null) =>
    chosen(
      await invoke(channel, 'get_member_benefit_cards', {
        selectedBenefitCards: writeJson(selected),
        scene: scene ?? '',
      }),
    ),

  getAddressAreaFromDialog: async (request: JsonMap) =>
    chosen(await invoke(channel, 'get_address_area', request)),

  getDateFromPicker: async (request: JsonMap) =>
    chosen(await invoke(channel, 'get_date_from_picker', request)),

  notifyMemberInfoUpdated: (member: JsonMap) => tell('notify_member_info_updated', member),

  notifyMemberInfoCreated: (member: JsonMap) => tell('notify_member_info_created', member),

  getRelationTemplateList: () => invoke(channel, 'get_relation_template_list', {}),
};
