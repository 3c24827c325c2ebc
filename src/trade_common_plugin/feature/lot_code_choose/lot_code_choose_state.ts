import { loads } from '@/common_plugin/load';
import { type Id, rule } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { LotCodeListService } from './lot_code_list_service';

/** What the host leaves out, or says as another kind of value, counts as absent. */
const number = rule((value) => (['number', 'bigint'].includes(typeof value) ? (value as Id) : null)).or(0);

export const lots = loads('lots', async ({ state }: EffectContext<LotcodeChooseState>) => {
  const { goodsId, skuId, orderNo, lpnId, itemId } = state;
  const line = { goodsId, skuId, orderNo, lpnId, itemId: itemId ? String(itemId) : '' };
  const found = await LotCodeListService.queryLotCodeList(line);
  const [only] = found;
  return only && found.length === 1 ? [copyWith(only, { isSelected: true, checkedNum: 1 })] : found;
});

export class LotcodeChooseState extends pageState('LotCodeChoosePage', {
  goodsId: number,
  skuId: number,
  lpnId: number,
  orderNo: rule((value) => (typeof value === 'string' ? value : null)).or(''),
  itemId: number,
  isPad: rule((value) => value === true).or(false),
  /** How many were bought. */
  goodsNumber: number,
}) {
  lots = lots.initial();
  /** Shows only the lots whose codes have it. The others keep what was chosen. */
  keyword = '';

  get selected() {
    return this.lots.value?.filter(({ isSelected }) => isSelected) ?? [];
  }

  get selectedCount() {
    return this.selected.reduce((sum, { checkedNum }) => sum + checkedNum, 0);
  }
}

export const LotCodeChooseAction = actionTypes('LotCodeChooseAction', {
  onSearchSubmit: payload<string>(),
  /** 0 takes none from the lot, which is known by its place among all: codes can be missing, or the same. */
  changeLotCodeNum: payload<{ place: number; checkedNum: number }>(),
  selectLotCodeList: payload(),
});

export const lotCodeReducers = reducerTable<LotcodeChooseState>().on(
  LotCodeChooseAction.onSearchSubmit,
  (state, keyword) => copyWith(state, { keyword }),
);
