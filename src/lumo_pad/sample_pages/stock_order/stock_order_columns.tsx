import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import {
  GoodsBasicItem,
  ItemActionStepperCell,
  ItemMoreAction,
} from '@/stock_pad_plugin/common/widget/stock_receipt/edit/cells';

export const stockOrderColumns: GoodsColumn<StockOutOrderGoods>[] = [
  {
    title: '商品',
    fixed: 'left',
    cell: ({ productName, specifications, skuNo, unit }) => (
      <GoodsBasicItem title={productName} texts={[specifications, skuNo, `库存单位：${unit}`]} />
    ),
  },
  {
    title: '出库数量',
    cell: ({ appStockOutAmountStr, appAmount }, row) => (
      <ItemActionStepperCell
        value={appStockOutAmountStr}
        errorText={row.showError && appAmount <= 0 ? '数量不能为0' : null}
        onChanged={(value) =>
          row.change((line) => {
            line.appAmount = StockNumberConvert.toStockAmount(value);
            return line;
          })
        }
      />
    ),
  },
  { title: '可用库存', cell: ({ appCanOutAmount }) => StockNumberConvert.toAmountStr(appCanOutAmount) },
  {
    title: '操作',
    fixed: 'right',
    width: 60,
    cell: (_, row) => <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />,
  },
];
