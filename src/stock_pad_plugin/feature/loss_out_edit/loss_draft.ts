import type { Tries } from '@/common_plugin/service/earlier_tries';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { DialogButtonStyle, KQDialog, KQToast } from '@/qelkitplugins_ui';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { LOSS_OUT_API } from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { readJson, writeJson } from '@/toolkit/host_link';
import { listOf, model, snakeKeys, text } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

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

interface Draft {
  detail: StockOutOrderDetailModel;
  goodsList: StockOutOrderGoods[];
  tries: Tries;
}

function read(draft: string): Draft {
  const json = readJson(draft);
  const { businessOrderItems, unanswered } = Lines.fromJson(json);
  return {
    detail: StockOutOrderDetailModel.fromJson(json),
    goodsList: businessOrderItems,
    // Sent as it was, it is still the same report; changed, it could be a second one.
    tries: new Map(
      unanswered.map(({ request, idempotentNo: number }) => [request, { number, creates: LOSS_OUT_API }]),
    ),
  };
}

/** The new loss report that was left unfinished. The tablet keeps one, whoever signs in. */
export const LossDraft = {
  write: ({ detail, goodsList, tries }: Draft) =>
    QelPersistencePlugin.setString(
      KEY,
      writeJson({
        ...detail.toJson(),
        business_order_items: goodsList.map((line) => line.toJson()),
        unanswered: [...tries].map(([request, { number }]) => ({ request, idempotent_no: number })),
      }),
    ),

  remove: () => QelPersistencePlugin.removeObjectForKey(KEY),

  /**
   * Offers to go on with it, and adds its tries to those of the page. Null when there is none, or the clerk begins anew.
   */
  async resume(anchor: Anchor, tries: Tries): Promise<Draft | null> {
    const text = await QelPersistencePlugin.getString(KEY);
    if (!text) return null;
    let draft: Draft;
    try {
      draft = read(text);
    } catch {
      KQToast.showError(anchor, '上次未完成的报损单无法读取，已删除');
      await LossDraft.remove();
      return null;
    }
    // Once saved, a report is gone on with from the list: here it would be booked a second time.
    if (draft.detail.bizBillNo) return null;
    return KQDialog.showNormalDialog('提示', '存在未完成报损单，是否继续？', [
      { title: '取消', onPressed: () => LossDraft.remove().then(() => null) },
      {
        title: '继续报损',
        style: DialogButtonStyle.main,
        onPressed: () => {
          for (const [request, one] of draft.tries) tries.set(request, one);
          return draft;
        },
      },
    ]);
  },
};
