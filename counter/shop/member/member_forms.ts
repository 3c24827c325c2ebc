/*
 * Answers the app's calls about a member's profile: what the forms ask for, what a member has
 * answered, and the saving of new answers. Answers lie in the shared members table as plain
 * strings by attribute id and become display text only when a profile is read. Creating and
 * updating save through the same function; creating adds the row first and fills in the rest
 * afterwards.
 */
import { type Params, refuse, serverApis } from '../shop';
import { attributes, regions } from './attributes';
import { benefitCards, levels } from './benefit_cards';
import { type Member, members, newMember } from './members';

const AREA = 7;
const GENDERS: Record<string, string> = { MALE: '1', FEMALE: '2', OTHER: '3' };

const CALLING_CODES = [
  { name: '中国大陆', code: '+86' },
  { name: '中国香港', code: '+852' },
  { name: '中国澳门', code: '+853' },
  { name: '中国台湾', code: '+886' },
  { name: '新加坡', code: '+65' },
  { name: '日本', code: '+81' },
  { name: 'United States', code: '+1' },
  { name: 'United Kingdom', code: '+44' },
];

/**
 * Codes are compared as text because answers are stored as strings. An unknown code gives
 * undefined, which answerOf turns into null.
 */
function areaText(code: string) {
  const region = regions.find((known) => String(known.code) === code);
  return region && `${region.province} ${region.city} ${region.county}`;
}

const answerOf = (member: Member, { attribute_id, sys_values }: (typeof attributes)[number]) => {
  const value = member.values[attribute_id] ?? null;
  // A multiple choice is one string: '1、3' picks the ids 1 and 3, and their texts are joined in
  // the order of sys_values, not of the answer.
  const chosen = sys_values?.filter(({ id }) => value?.split('、').includes(String(id)));
  const ext_value =
    attribute_id === AREA ? areaText(value ?? '') : chosen?.map((one) => one.value).join('、');
  return { value, ext_value: ext_value ?? null };
};

/** Name and number stand in the profile itself. */
const asked = attributes.filter(({ attribute_id }) => attribute_id > 2);

/** The keys of a saved member that belong to every profile, by their attributes. */
const BUILT_IN: Record<string, number> = { gender: 3, birthday: 5, weixin: 6, area_code: AREA };

/** Changes only what it got. */
function write(member: Member, params: Params) {
  // Being sent is what counts, not the value: an empty remark replaces the old one, a missing one
  // leaves it.
  if ('name' in params) member.name = params.name;
  if ('remark' in params) member.remark = params.remark;
  if ('country_code' in params) member.countryCode = params.country_code;
  // Comes as JSON text and replaces the whole list, so cards left out of it are taken away.
  if ('card_aliases' in params) member.cards = JSON.parse(params.card_aliases);
  for (const [key, attribute] of Object.entries(BUILT_IN)) {
    // 'FEMALE' is stored as '2'; what GENDERS doesn't know, such as a birthday or an area code, is
    // stored as its own text.
    if (key in params) member.values[attribute] = GENDERS[params[key]] ?? String(params[key]);
  }
  // Runs after the built-in keys, so an attribute sent both ways ends with the value from this
  // list.
  for (const { attribute_id, value } of params.attribute_value_list ?? [])
    member.values[attribute_id] = value;
}

export default serverApis({
  'korvex.retail.scrm.customer.assets.combination.get/1.0.0': ({ buyer_id }) => {
    const member = members.get(buyer_id);
    return {
      customer_info: {
        buyer_id: member.id,
        name: member.name,
        mobile: member.phone,
        remark: member.remark,
        country_code: member.countryCode,
        customer_attribute_info_list: asked.map((attribute) => ({
          ...attribute,
          ...answerOf(member, attribute),
        })),
      },
      member_cards: {
        items: benefitCards
          .filter((card) => member.cards.includes(card.card_alias))
          .map((card) => ({ level: 0, grant_type: 1, is_available: true, state: 1, tp_card: card })),
      },
    };
  },

  'korvex.retail.scrm.level.shoplist.app.get/1.0.0': () => levels,

  'korvex.scrm.level.group.get/1.0.0': () => ({
    scene_config: { scene_attribute_config_dtos: attributes },
    level_base_config: { register_condition: { require_profile: true } },
  }),

  'korvex.retail.api.scrm.member.bymobile.create/1.0.1': (params) => {
    const { mobile, level } = params;
    if (members.rows.some(({ phone }) => phone === mobile)) refuse(400, '该手机号已经是会员');
    // An unknown level is passed as '' and wins over the default of newMember, which spreads its
    // argument last.
    const member = newMember({
      phone: mobile,
      level: levels.find(({ vip_level }) => String(vip_level) === level)?.name ?? '',
    });
    write(member, params);
    return { mobilePhone: mobile, kqUid: member.id, canBeMember: true };
  },

  'korvex.retail.trade.scrm.customer.update/1.0.1': (params) => {
    const member = members.get(params.buyer_id);
    write(member, params);
    return { mobile: member.phone, mobile_str: member.phone, buyer_id: member.id, name: member.name };
  },

  'korvex.retail.customerService.get.getCountryCodeList/1.0.0': () => CALLING_CODES,
});
