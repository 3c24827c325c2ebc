import { ListExt } from '@/common_plugin/utils/list_ext';
import type { AllotOrderGoods } from './allot_order_goods';

/** Stock, lots and serial numbers belong to a SKU: where goods move, several lines of it are one. */
export const mergeLines = <Line extends AllotOrderGoods>(lines: readonly Line[]): Line[] =>
  [...ListExt.groupBy(lines, ({ skuId }) => skuId).values()].map((same) =>
    same.reduce((first, line) => {
      first.applyNum += line.applyNum;
      first.actualOutNum += line.actualOutNum;
      return first;
    }),
  );
