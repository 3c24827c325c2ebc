/*
 * Wraps the server calls of the member editor and turns each reply into a model or plain map that
 * the editor can use. Every method goes through callServer with an API path, a request body and a
 * reader for the result. The readers put an empty object or list in place of a missing part where
 * they go on to look inside it. The member detail also has its cards reshaped for the host's
 * picker by convertMemberOwnCardModel.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { any, isObject, list, record, shownListOf } from '@/toolkit/model';
import {
  type BenefitCard,
  CountryCode,
  MemberCreateResultModel,
  type MemberDetailDataModel,
  MemberDetailModel,
  MemberEditConfigModel,
  MemberVIPCardModel,
} from '../model/member_edit_model';

/**
 * Each path is used twice, to register its secret fields and to make the call, so both uses have
 * to share one string.
 */
const CREATE = 'korvex.retail.api.scrm.member.bymobile.create/1.0.1';
const UPDATE = 'korvex.retail.trade.scrm.customer.update/1.0.1';
/** "value" is what the shop asks of its members besides, such as an e-mail address. */
for (const path of [CREATE, UPDATE])
  keepSecret(path, 'mobile', 'name', 'birthday', 'weixin', 'remark', 'value');

type JsonMap = Record<string, unknown>;

const map = record(any);
/**
 * Null becomes an empty object, so that callers can destructure the result or read a key from it
 * at once.
 */
const readMap = (value: unknown, where: string) => map.read(value, where) ?? {};

/**
 * Picks the named keys only; one that the source lacks reaches MapExt.present as undefined.
 */
const given = (from: JsonMap, keys: readonly string[]): JsonMap =>
  MapExt.present(Object.fromEntries(keys.map((key) => [key, from[key]])));

/** The host's own numbers for a card that is in use, and for any other. */
const IN_USE = 3;
const NOT_IN_USE = 5;

export const MemberEditService = {
  fetchMemberDetail: (buyerId: string) =>
    callServer(
      'korvex.retail.scrm.customer.assets.combination.get/1.0.0',
      { buyer_id: buyerId },
      (result): MemberDetailDataModel => {
        const { customer_info, member_cards } = readMap(result, 'result');
        // A member without cards gives an empty list, so ownCards is an array in every case.
        const cards = list(map.required).read(readMap(member_cards, 'member_cards').items, 'items') ?? [];
        return {
          profile: MemberDetailModel.fromJson(customer_info ?? {}),
          ownCards: cards.map(MemberEditService.convertMemberOwnCardModel),
        };
      },
    ),

  /** A member's card as the host's picker takes it. */
  convertMemberOwnCardModel(card: JsonMap): BenefitCard {
    // State 1 becomes 3; any other state, or none, becomes 5. The fields of tp_card are laid flat
    // beside the card's own, and the two key lists share no name, so neither overwrites the other.
    // A tp_card that is not an object adds nothing.
    return {
      ...given(card, ['level', 'terms_desc', 'grant_type', 'is_available']),
      state: card.state === 1 ? IN_USE : NOT_IN_USE,
      ...(isObject(card.tp_card) &&
        given(card.tp_card, ['id', 'name', 'cover_url', 'card_alias', 'color_code', 'rights'])),
    };
  },

  fetchMemberLevelConfig: () =>
    callServer('korvex.retail.scrm.level.shoplist.app.get/1.0.0', {}, (result) =>
      shownListOf(() => MemberVIPCardModel).read(result, 'result'),
    ),

  fetchMemberEditConfig: () =>
    callServer('korvex.scrm.level.group.get/1.0.0', { is_pay: false }, (result) =>
      MemberEditConfigModel.fromJson(result ?? {}),
    ),

  /** The calling codes of countries and regions. */
  fetchCountryCodeListApi: () =>
    callServer('korvex.retail.customerService.get.getCountryCodeList/1.0.0', {}, (result) =>
      shownListOf(() => CountryCode).read(result, 'result'),
    ),

  // The map goes out as it is given, so the caller has to use the server's own field names.
  updateMember: (member: JsonMap) => callServer(UPDATE, member, (result) => map.read(result, 'result')),

  createMember: (member: JsonMap) =>
    callServer(CREATE, member, (result) => MemberCreateResultModel.fromJson(result ?? {})),
};
