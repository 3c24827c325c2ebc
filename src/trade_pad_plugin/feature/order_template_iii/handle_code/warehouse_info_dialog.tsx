/*
 * Reads the warehouses of an order from JSON text in the operation's params and lists them with
 * their goods in a dialog. It asks for nothing itself: what isn't in the params can't be shown.
 */
import { KQToast } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { shownListOf } from '@/toolkit/model';
import {
  WarehouseInfo,
  type WarehouseItemInfo,
} from '@/trade_common_plugin/feature/order/model/warehouse/warehouse_info';
import type { OrderOperation } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { showDetailDialog } from '../../order_template/handle_code/detail_dialog';
import style from './warehouse_info_dialog.module.css';

/**
 * Made once for the module and used again at each call.
 */
const warehouses = shownListOf(() => WarehouseInfo);

/** Who ships which goods of the order. */
export const warehouserInfos: OrderOperation = ({ anchor }, { list }) => {
  // A missing or empty list skips the parsing and counts as no warehouses.
  const infos = list ? warehouses.read(readJson(list), 'list') : [];
  // Has to come before the dialog, which would otherwise open with nothing in it.
  if (infos.length === 0) return KQToast.show(anchor, '未查到发货方信息！', 'center');
  return showDetailDialog(anchor, {
    title: '发货方',
    width: 500,
    height: 400,
    content: infos.map((info, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a warehouse may ship twice
      <WarehouseInfoSection key={index} info={info} />
    )),
  });
};

/**
 * A warehouse without a list of goods still shows its name, above an empty list.
 */
const WarehouseInfoSection = ({ info }: { info: WarehouseInfo }) => (
  <section className={style.warehouse}>
    <h3>发货方 : {info.warehouseName}</h3>
    <ul>
      {info.warehouseItemInfos?.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same goods
        <GoodsLine key={index} item={item} />
      ))}
    </ul>
  </section>
);

/**
 * The number comes in thousandths of the unit: 1500 is shown as 1.5 and 2000 as 2. Null leaves the
 * number out but still shows the unit, while 0 is shown as 0.
 */
const GoodsLine = ({ item: { goodsName, num, unit, skuDesc } }: { item: WarehouseItemInfo }) => (
  <li>
    <div>
      <p>{goodsName}</p>
      <span>
        {num === null ? '' : num / 1000} {unit}
      </span>
    </div>
    {skuDesc && <small>{skuDesc}</small>}
  </li>
);
