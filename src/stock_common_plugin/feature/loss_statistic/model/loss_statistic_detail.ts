import { listOf, model, number, snakeKeys, text } from '@/toolkit/model';

/** One day of the trend. */
export class LossStatisticItemModel extends model(
  'LossStatisticItemModel',
  snakeKeys({ recordDate: text, lossRate: text }),
) {}

/** The report on losses. The texts are the server's own: pages show those. */
export class LossStatisticDetailModel extends model(
  'LossStatisticDetailModel',
  snakeKeys({
    items: listOf(() => LossStatisticItemModel),
    productNum: number,
    productNumStr: text,
    totalLossOutNum: number,
    totalLossOutNumStr: text,
    totalLossOutRetailAmount: number,
    totalLossOutRetailAmountStr: text,
    totalLossOutCostAmount: number,
    totalLossOutCostAmountStr: text,
    totalSaleAmount: number,
    totalSaleAmountStr: text,
    totalLossRate: text,
  }),
) {}

export const LossRateUtil = {
  /** "12.5%" as 12.5; null for what is no number. */
  toDouble(rate: string | null): number | null {
    const [digits = ''] = rate?.split('%') ?? [];
    const value = Number(digits);
    return digits.trim() === '' || Number.isNaN(value) ? null : value;
  },
};
