import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import { UniqueCodeService } from '../../service/unique_code_service';

export interface UniqueCodeEntry {
  skuId: Id;
  /** The numbers of the order line. */
  serialNos: readonly string[];
  /** Those of the whole order; this line's may be among them. */
  allSerialNos: readonly string[];
  /** Whether a new number may be added to the SKU. Default: what the server says. */
  codeChecker?: (skuId: Id, serialNo: string) => Promise<boolean>;
  /** Shows a cross at the right in place of the back arrow. */
  rootWidget?: boolean;
}

export class UniqueCodeInputState {
  serialNos: string[];
  /** Of the other lines: one that was deleted here by mistake can come back. */
  readonly otherSerialNos: readonly string[];
  readonly rootWidget: boolean;
  readonly check: (serialNo: string) => Promise<boolean>;
  /** Whether the field is there to type into. */
  isEdit = true;
  readonly field = new TextEditingController();
  readonly focus = new FocusNode();
  /** The scan that stands in the field, as it was not taken. */
  scan = '';
  /** The number that was refused last: without an answer, one can still be taken. */
  refused = '';
  /** Numbers that are being checked, in their order, each with whether it is taken in the end. */
  readonly checks = new Map<string, Promise<boolean>>();

  constructor({ skuId, serialNos, allSerialNos, codeChecker, rootWidget = false }: UniqueCodeEntry) {
    this.serialNos = [...serialNos];
    this.rootWidget = rootWidget;
    this.otherSerialNos = allSerialNos.filter((other) => !serialNos.includes(other));
    this.check = (serialNo) => (codeChecker ?? UniqueCodeService.serialNoCheck)(skuId, serialNo);
  }
}

export const UniqueCodeInputAction = actionTypes('UniqueCodeInputAction', {
  /** Typed or scanned. */
  submit: payload<string>(),
  confirm: payload(),
  close: payload(),
  /** Opens the field for the next number. */
  addSerialNo: payload(),
  showField: payload<boolean>(),
  insert: payload<string>(),
  remove: payload<string>(),
});

export const uniqueCodeInputReducers = reducerTable<UniqueCodeInputState>()
  .on(UniqueCodeInputAction.showField, (state, isEdit) => copyWith(state, { isEdit }))
  .on(UniqueCodeInputAction.insert, (state, serialNo) =>
    copyWith(state, { serialNos: [...state.serialNos, serialNo] }),
  )
  .on(UniqueCodeInputAction.remove, (state, serialNo) =>
    copyWith(state, {
      serialNos: state.serialNos.filter((other) => other !== serialNo),
      refused: state.refused === serialNo ? '' : state.refused,
    }),
  );
