import { loadsPages } from '@/common_plugin/load';
import {
  UniqueCodeInfo,
  UniqueCodeState,
} from '@/stock_common_plugin/feature/unique_code/model/unique_code_info';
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
  ask: async (context: EffectContext<UniqueSelectState>, serialNo: string, pageNo) => {
    const { skuId, warehouseId } = context.state.options;
    const reply = await UniqueCodeService.queryUniqueCode({
      skuIds: [skuId],
      warehouseId,
      serialNo: serialNo || null,
      state: UniqueCodeState.allInWarehouse,
      pageSize: 50,
      pageNo,
    });
    if (pageNo > 1) return reply;
    const found = reply.items ?? [];
    // One that was sold meanwhile is in no list: out of sight, nobody could take its tick away.
    const missing = [...context.state.selectedCodes].filter(
      (code) => code.includes(serialNo) && !found.some((info) => info.serialNo === code),
    );
    return { items: [...missing.map((code) => new UniqueCodeInfo({ serialNo: code })), ...found] };
  },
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
