import type { OpenRequest, OpenRequests } from '@/common_plugin/service/open_requests';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { DialogButtonStyle, KQDialog, KQToast } from '@/qelkitplugins_ui';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { LOSS_OUT_API } from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { readJson, writeJson } from '@/toolkit/host_link';
import { listOf, model, snakeKeys, text } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

const { toDate } = DateFormatUtils;

const KEY = 'STOCK_LOSS_OUT_FORM_DRAFT_INFO';
/** A request that nobody has answered, and its number: the report may be booked. */
const Unanswered = model(
  'UnansweredLoss',
  snakeKeys({ request: text.required, idempotentNo: text.required }),
);
/** Stand beside the header's own keys. */
const Lines = model(
  'LossDraft',
  snakeKeys({
    businessOrderItems: listOf(() => StockOutOrderGoods).or([]),
    unanswered: listOf(() => Unanswered).or([]),
  }),
);

interface Report {
  detail: StockOutOrderDetailModel;
  goodsList: StockOutOrderGoods[];
}

function read(draft: string): Report & { requests: [string, OpenRequest][] } {
  const json = readJson(draft);
  const { businessOrderItems, unanswered } = Lines.fromJson(json);
  return {
    detail: StockOutOrderDetailModel.fromJson(json),
    goodsList: businessOrderItems,
    // Sent as it was, it is still the same report; changed, it could be a second one.
    requests: unanswered.map(({ request, idempotentNo: number }) => [
      request,
      { number, creates: LOSS_OUT_API },
    ]),
  };
}

/** Where the host can't, an empty one takes its place: offered again, a booked report would be booked twice. */
const remove = () =>
  QelPersistencePlugin.removeObjectForKey(KEY).catch(() => QelPersistencePlugin.setString(KEY, ''));

/** The new loss report of a page, while it is unfinished. The tablet keeps one, whoever signs in. */
export class LossDraft {
  /** What the tablet keeps is this report, not one that the clerk was offered and has said nothing to. */
  private _isKept = false;

  constructor(
    private readonly _openRequests: OpenRequests,
    /** The header that it began with. */
    private _begun: Pick<StockOutOrderDetailModel, 'businessTime' | 'customType'>,
  ) {}

  private _hasContent({ detail, goodsList }: Report) {
    const { customType, businessTime, remark, attachmentPhotos } = detail;
    const isSameDay = toDate(businessTime) === toDate(this._begun.businessTime);
    const isSameReason = customType === this._begun.customType;
    return goodsList.length > 0 || !!remark || !!attachmentPhotos?.length || !isSameDay || !isSameReason;
  }

  /** Has it offered the next time one begins; an emptied one isn't. */
  async keep(report: Report) {
    if (!this._hasContent(report)) return this.remove();
    this._isKept = true;
    const { detail, goodsList } = report;
    await QelPersistencePlugin.setString(
      KEY,
      writeJson({
        ...detail.toJson(),
        business_order_items: goodsList.map((line) => line.toJson()),
        unanswered: [...this._openRequests].map(([request, { number }]) => ({
          request,
          idempotent_no: number,
        })),
      }),
    );
  }

  async remove() {
    if (this._isKept) await remove();
    this._isKept = false;
  }

  /** Offers to go on with what was left. Null when there is nothing, or the clerk begins anew. */
  async resume(anchor: Anchor): Promise<Report | null> {
    const text = await QelPersistencePlugin.getString(KEY);
    if (!text) return null;
    let draft: ReturnType<typeof read>;
    try {
      draft = read(text);
    } catch {
      KQToast.showError(anchor, '上次未完成的报损单无法读取，已删除');
      await remove();
      return null;
    }
    const { requests, ...report } = draft;
    // Once saved, a report is gone on with from the list: here it would be booked a second time.
    if (report.detail.bizBillNo) return null;
    return KQDialog.showNormalDialog('提示', '存在未完成报损单，是否继续？', [
      { title: '取消', onPressed: () => remove().then(() => null) },
      {
        title: '继续报损',
        style: DialogButtonStyle.main,
        onPressed: () => {
          for (const [request, one] of requests) this._openRequests.set(request, one);
          this._isKept = true;
          // That it is of another day by now says nothing.
          this._begun = { customType: this._begun.customType, businessTime: report.detail.businessTime };
          return report;
        },
      },
    ]);
  }
}
