/*
 * Shows the stored record of one card use. The record id from the page arguments starts the detail
 * load, LoadedView takes its outcome, and two blocks of rows show the verification and the card.
 * The texts for type, service, count and price come from card_item_texts.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { type Id, idOrText } from '@/toolkit/model';
import { effectTable, Lifecycle, page, pageState, type ViewProps } from '@/toolkit/page_store';
import { closeWithoutRecord } from '../../utils/close_without_record';
import { InfoRows } from '../../widget/info_rows';
import { OWN_PLATFORM } from '../../widget/platform_badges';
import { RecordPage } from '../../widget/record_page';
import { ThirdPartyVerifyScene } from '../scan_verify/model/third_party_verify_detail_model';
import { CardItemService } from '../scan_verify/service/card_item_service';
import { cardPriceText, cardTypeText, serviceText, usedText } from './card_item_texts';

/**
 * The id arrives as the argument given to initial(), so the context goes unused. A failed request
 * is handed to the log channel under the name of this step.
 */
const detail = loads('detail', (_, recordId: Id) =>
  CardItemService.requestCardItemVerifyDetail(recordId).catch(
    RetailLogChannel.failed('card_item_verify_detail.effect._getVerifyDetail()', 'error:'),
  ),
);

class CardItemVerifyDetailState extends pageState('CardItemVerifyDetailPage', {
  recordId: idOrText.lenient,
}) {
  /**
   * The bare name detail means the load declared above, not this field. Field initializers run
   * after the base constructor, so recordId can be read here. Without an id there is nothing to
   * ask for and the load stays idle.
   */
  detail = this.recordId === null ? detail.idle() : detail.initial(this.recordId);
}

/**
 * Inside the callback, detail is the loaded record and hides the load of the same name. Its
 * cardItemVerifyRecord may be absent, so the rows reach into it with optional chaining or through
 * functions that accept a missing record.
 */
const CardItemVerifyDetailView = ({ state, dispatch }: ViewProps<CardItemVerifyDetailState>) => (
  <RecordPage>
    <LoadedView of={state.detail} dispatch={dispatch}>
      {(detail) => (
        <>
          <InfoRows
            title="核销信息"
            rows={[
              ['核销员', detail.verifyOperatorName],
              ['核销时间', DateFormatUtils.toDateAndTime(detail.verifyTime)],
              ['核销店铺', detail.verifyShopName?.trim()],
              ['核销方式', ThirdPartyVerifyScene.descriptionOf(detail.verifyScene)],
            ]}
          />
          <InfoRows
            title="卡项信息"
            rows={[
              ['渠道', OWN_PLATFORM],
              ['卡项名称', detail.cardItemVerifyRecord?.couponName],
              ['类型', cardTypeText(detail.cardItemVerifyRecord)],
              ['核销服务', serviceText(detail.cardItemVerifyRecord)],
              ['数量', usedText(detail.cardItemVerifyRecord)],
              ['有效期', detail.cardItemVerifyRecord?.expireTime],
              ['金额', cardPriceText(detail.cardItemVerifyRecord)],
            ]}
          />
        </>
      )}
    </LoadedView>
  </RecordPage>
);

/** The record of a used card. */
export const CardItemVerifyDetailPage = page({
  initState: ({ args }) => new CardItemVerifyDetailState(args),
  view: CardItemVerifyDetailView,
  loads: [detail],
  effects: effectTable<CardItemVerifyDetailState>().on(Lifecycle.initState, closeWithoutRecord),
});
