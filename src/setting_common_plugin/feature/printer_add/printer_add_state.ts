/*
 * Holds what the page for adding a printer shows and edits. The constructor reads the arguments
 * once and settles whether a separate key is needed and which fields are locked. From then on the
 * texts live in two controllers that are changed in place, so the reducer table has no entries.
 */
import { any, model, text } from '@/toolkit/model';
import { actionTypes, payload, reducerTable } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';

const Arguments = model('PrinterAddPage', {
  /** The model that was chosen among the devices. */
  printerName: text.or(''),
  xinyeCloud: any,
  key: text.or(''),
  code: text.or(''),
});

/**
 * True for an empty text and for one made of spaces only.
 */
const isBlank = (value: string) => !/[^ ]/.test(value);

export class PrinterAddState {
  readonly printerName: string;
  /** Its number is its key, too. */
  readonly hasOnlyCode: boolean;
  readonly key: TextEditingController;
  readonly code: TextEditingController;
  /** What was scanned is not typed over. */
  readonly isLocked: { key: boolean; code: boolean };

  constructor(args: object) {
    const { printerName, xinyeCloud, key, code } = Arguments.fromJson(args);
    this.printerName = printerName;
    this.hasOnlyCode = xinyeCloud === true || printerName.includes('芯烨云');
    this.key = new TextEditingController(key);
    this.code = new TextEditingController(code);
    // Judged by the opening arguments alone, so a code that is scanned later from this page does
    // not lock its field.
    this.isLocked = { key: !isBlank(key), code: !isBlank(code) };
  }

  get isComplete() {
    const { printerName, code, key } = this;
    // The chosen name counts too: without a printer name the form is incomplete whatever was
    // typed.
    return ![printerName, code.text, this.hasOnlyCode ? code.text : key.text].some(isBlank);
  }
}

export const PrinterAddAction = actionTypes('PrinterAddAction', {
  commit: payload(),
  /** Reads the number with the camera. */
  scan: payload(),
});

export const printerAddReducers = reducerTable<PrinterAddState>();
