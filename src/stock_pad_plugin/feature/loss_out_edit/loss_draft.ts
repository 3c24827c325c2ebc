import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { DialogButtonStyle, KQDialog, KQToast } from '@/qelkitplugins_ui';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { readJson, writeJson } from '@/toolkit/host_link';
import { listOf, model, snakeKeys } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

const KEY = 'STOCK_LOSS_OUT_FORM_DRAFT_INFO';
/** Stand beside the header's own keys. */
const Lines = model('LossDraft', snakeKeys({ businessOrderItems: listOf(() => StockOutOrderGoods).or([]) }));

interface Draft {
  detail: StockOutOrderDetailModel;
  goodsList: StockOutOrderGoods[];
}

function read(text: string): Draft {
  const json = readJson(text);
  return {
    detail: StockOutOrderDetailModel.fromJson(json),
    goodsList: Lines.fromJson(json).businessOrderItems,
  };
}

/** The new loss report that was left unfinished. The tablet keeps one, whoever signs in. */
export const LossDraft = {
  write: ({ detail, goodsList }: Draft) =>
    QelPersistencePlugin.setString(
      KEY,
      writeJson({ ...detail.toJson(), business_order_items: goodsList.map((line) => line.toJson()) }),
    ),

  remove: () => QelPersistencePlugin.removeObjectForKey(KEY),

  /** Offers to go on with it. Null when there is none, or the clerk begins anew. */
  async resume(anchor: Anchor): Promise<Draft | null> {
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
    let chosen: Draft | null = null;
    await KQDialog.showNormalDialog('提示', '存在未完成报损单，是否继续？', [
      { title: '取消', onPressed: LossDraft.remove },
      {
        title: '继续报损',
        style: DialogButtonStyle.main,
        onPressed: () => {
          chosen = draft;
        },
      },
    ]);
    return chosen;
  },
};
