import { loads } from '@/common_plugin/load';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { type GoodsForm, mapString, type SkuCreatItemState } from './goods_form';
import type { Valuation } from './info_model';
import { loadForm, SkuCreatArguments } from './load_form';
import type { NumberRow } from './number_key_board';

export const form = loads('form', ({ state }: EffectContext<SkuCreatArguments>) => loadForm(state));

export class SkuCreatState extends SkuCreatArguments {
  form = form.initial();
  /** The form as it came, to tell whether there is anything to lose. */
  mapString = '';
  /** Changed in place: the form looks the same with it. */
  readonly keypad = { isOpen: false };

  get word() {
    return this.itemId === null ? '新建' : '编辑';
  }
}

export const SkuCreatAction = actionTypes('SkuCreatAction', {
  addSpecification: payload(),
  removeSpecification: payload<SkuCreatItemState>(),
  /** Looks up what is known of it. */
  getGoodsInfoFromBarCode: payload<string>(),
  changePictures: payload<string[]>(),
  chooseGroup: payload(),
  changeValueType: payload<Valuation>(),
  showNumKeyBoard: payload<NumberRow>(),
  commitGoodsCreat: payload(),
  closePage: payload(),
});

export interface FormProps extends Pick<ViewProps<SkuCreatState>, 'dispatch'> {
  form: GoodsForm;
}

export const skuCreatReducers = reducerTable<SkuCreatState>().on(form.loaded, (state, value) =>
  copyWith(state, { mapString: mapString(value) }),
);
