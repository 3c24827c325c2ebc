import { loadsPages } from '@/common_plugin/load';
import { UniqueCodeState } from '@/stock_common_plugin/feature/unique_code/model/unique_code_info';
import { UniqueCodeService } from '@/stock_common_plugin/feature/unique_code/service/unique_code_service';
import type { Id } from '@/toolkit/model';
import { actionTypes, type EffectContext, payload } from '@/toolkit/page_store';

/** Whose serial numbers there are to choose from. */
export interface UniqueSelectOptions {
  skuId: Id;
  warehouseId: Id | null;
  /** Those that are ticked already. */
  selectedCodes: readonly string[];
  /** Those of other lines are not offered. */
  takenCodes?: readonly string[];
}

export const codes = loadsPages('codes', {
  ask: ({ state: { options } }: EffectContext<UniqueSelectState>, serialNo: string, pageNo) =>
    UniqueCodeService.queryUniqueCode({
      skuIds: [options.skuId],
      warehouseId: options.warehouseId,
      serialNo: serialNo || null,
      state: UniqueCodeState.allInWarehouse,
      pageSize: 50,
      pageNo,
    }),
  keyOf: ({ serialNo }) => serialNo ?? '',
});

export class UniqueSelectState {
  codes = codes.initial('');
  /** In the order in which they were ticked. They stay through every search. */
  selectedCodes: ReadonlySet<string>;

  readonly takenCodes: ReadonlySet<string | null>;

  constructor(readonly options: UniqueSelectOptions) {
    this.takenCodes = new Set(options.takenCodes);
    this.selectedCodes = new Set(options.selectedCodes);
  }
}

export const UniqueCodeSelectAction = actionTypes('UniqueCodeSelectAction', {
  onSearchSubmit: payload<string>(),
  onItemClick: payload<string>(),
  /** True to give the ticked numbers, false to leave all as it was. */
  close: payload<boolean>(),
});
