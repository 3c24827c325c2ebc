import { KQLoading } from '@/qelkitplugins_ui';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { Id } from '@/toolkit/model';
import { showSerialNos } from '../../../common/widget/serial_nos_list_widget';

/** A line in the order that has taken its goods out of a store, or brought them in. */
export interface MovedLine {
  line: AllotOrderGoods;
  bizBillNo: string | null;
  warehouseId: Id | null;
}

/** Asked for once, by order. */
const known = new WeakMap<AllotOrderGoods, Map<string, string[]>>();

/** Shows which things have moved; of very many the first ones. */
export async function showMovedSerialNos({ line, bizBillNo, warehouseId }: MovedLine, link: Element) {
  if (!bizBillNo) return;
  const own = known.get(line) ?? new Map<string, string[]>();
  known.set(line, own);
  const { allotGoodsSerialNosByMultiSkuId } = AllotService;
  const ask = () => allotGoodsSerialNosByMultiSkuId([line.skuId], warehouseId, bizBillNo);
  const serialNos =
    own.get(bizBillNo) ??
    (await KQLoading.reading(link, async () => (await ask()).flatMap(({ serialNo }) => serialNo ?? [])));
  if (!serialNos) return;
  own.set(bizBillNo, serialNos);
  await showSerialNos(link, serialNos);
}
