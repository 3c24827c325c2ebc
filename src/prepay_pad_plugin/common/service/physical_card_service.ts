/*
 * Holds the server calls behind the sale of physical cards. Requests go through callServer
 * together with a function that reads the raw result, so callers get models, lists or a plain yes
 * or no. Nothing is remembered between calls: whoever needs an answer again asks again. The fields
 * that carry card numbers are registered with keepSecret as soon as the module loads, before a
 * request can be sent.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { bool, model, snakeKeys, text } from '@/toolkit/model';
import type { PhysicalCardModel } from '../../feature/physical_card/model/physical_card_model';
import { PhysicalCardTemplateModel } from '../../feature/physical_card/model/physical_card_template_model';
import { PurchaseItemResponse } from '../../feature/physical_card/model/purchase_response';

const FIND_NUMBERS = 'korvex.cardvoucher.retail.entitycard.query.entitycardno/1.0.0';
const FIND_TEMPLATES = 'korvex.retail.cardvoucherbiz.query.buycard/1.0.1';
const CHECK = 'korvex.retail.carvoucherbiz.verify.buycard/1.0.0';
// These names must be the keys used in the requests below: a key renamed only there would no
// longer be the one registered here.
keepSecret(FIND_NUMBERS, 'entity_card_no_last_five');
keepSecret(FIND_TEMPLATES, 'card_no');
keepSecret(CHECK, 'card_no_start', 'card_no_end');

const PhysicalCardNoModel = model('PhysicalCardNoModel', snakeKeys({ entityCardNo: text.required }));

export const PhysicalCardService = {
  /** Whether the cashier may change what a card costs and is worth. */
  queryFundsEditable: () =>
    callServer('korvex.cardvoucher.entitycardsale.get.getmodifyamountconfig/1.0.0', {}, (result) =>
      bool.required.read(result, 'getmodifyamountconfig'),
    ),

  /** The numbers of cards that end in these five digits. */
  queryEntityCardsNo: (lastFive: string) =>
    callServer(FIND_NUMBERS, { entity_card_no_last_five: lastFive, page_no: 1, page_size: 500 }, (result) => {
      // Only the first page is read, asked for with 500 entries, so further matches are not
      // offered.
      const { items } = PaginatorResponse.shownFromJson(result, (item) => PhysicalCardNoModel.fromJson(item));
      return (items ?? []).map(({ entityCardNo }) => entityCardNo);
    }),

  /** Whether these cards can be sold so. */
  async addCardCheck(card: PhysicalCardModel): Promise<boolean> {
    const { templateModel, denominationModel, itemResponse } = card;
    // Without these two there is no template_no, iteam_id or sku_id to send, so the answer is no
    // without a request.
    if (!templateModel || !denominationModel) return false;
    // Price and denomination are those of one card, in fen, not of the whole range.
    const range = {
      card_no_start: card.startCardNumber,
      card_no_end: card.endCardNumber,
      template_no: templateModel.templateNo,
      num: NumAmountUtils.realCount(card.count),
      iteam_id: denominationModel.iteamId,
      sku_id: denominationModel.skuId,
      price: card.singlePrincipal,
      denomination: card.singleDenomination,
    };
    const sale = {
      card_no_rang_list: [range],
      operator_uid: await RetailAccount.accountId(),
      response_tag_id: itemResponse?.tagId ?? null,
    };
    // Only a plain true lets the sale through: null or an object counts as a refusal.
    return callServer(CHECK, sale, (result) => result === true);
  },

  /** A page of the templates for a card, its own first. */
  queryCardTemplate: (cardNo: string, pageNo = 1) =>
    callServer(
      FIND_TEMPLATES,
      {
        card_no: cardNo,
        page_no: pageNo,
        page_size: 100,
        query_detail_info: true,
        with_buy_card_tag: true,
      },
      (result) => PaginatorResponse.shownFromJson(result, (item) => PhysicalCardTemplateModel.fromJson(item)),
    ),

  /** All of them. */
  async loopQueryCardTemplate(cardNo: string): Promise<PhysicalCardTemplateModel[]> {
    const all: PhysicalCardTemplateModel[] = [];
    for (let pageNo = 1; ; pageNo++) {
      const { items, paginator } = await PhysicalCardService.queryCardTemplate(cardNo, pageNo);
      all.push(...(items ?? []));
      // An empty page ends the loop even if the total promises more, and a missing total counts as
      // 0, so the first page is then all. With a total of 250 and full pages of 100 it stops after
      // the third.
      if (!items?.length || all.length >= (paginator?.totalCount ?? 0)) return all;
    }
  },

  // Asks for the first 20 matches only. Missing items become an empty list, so callers need no
  // check for null.
  queryPurchasCustomer: (name: string) =>
    callServer(
      'korvex.cardvoucher.buyCardTagService.query.pageQueryTagByName/1.0.0',
      { tag_name: name, page_no: 1, page_size: 20 },
      (result) =>
        PaginatorResponse.shownFromJson(result ?? {}, (item) => PurchaseItemResponse.fromJson(item)).items ??
        [],
    ),

  createPurchasCustomer: (name: string) =>
    callServer('korvex.cardvoucher.buyCardTagService.create.createTag/1.0.0', { tag_name: name }, (result) =>
      PurchaseItemResponse.fromJson(result),
    ),
};
