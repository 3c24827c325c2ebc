import { any, bool, id, list, text } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import { PrinterIdentity } from '../../../common/model/printer_identity';

export class PrinterSettingState extends pageState(
  'PrinterSettingPage',
  {
    isConnected: bool.or(false),
    printerType: text,
    printerSizeList: list(any),
    cloudInfoId: id.or(0),
    deviceId: text.or(''),
    /** Of the flags only the number 1 is a yes. */
    isLocalPrint: any,
    isShowLocalPrintSwitch: any,
    deviceName: text.or(''),
  },
  PrinterIdentity,
) {
  /** The paper sizes that the printer can take; null when it has no choice. */
  readonly sizes: readonly string[] | null;
  /** The size that it is set to. */
  size: string | null;
  /** Whether the till's own orders come out of it. */
  printsLocalOrders: boolean;

  constructor(args: object) {
    super(args);
    this.sizes = this.printerSizeList?.filter((size) => typeof size === 'string') ?? null;
    this.size = this.printerSizeList?.length === 1 ? (this.sizes?.[0] ?? null) : this.printerType;
    this.printsLocalOrders = this.isLocalPrint === null || this.isLocalPrint === 1;
  }

  get hasLocalPrintSwitch() {
    return this.isShowLocalPrintSwitch === 1;
  }
}

type Changes = Pick<PrinterSettingState, 'isConnected' | 'size' | 'deviceName' | 'printsLocalOrders'>;

export const PrinterSettingAction = actionTypes('PrinterSettingAction', {
  connectOrDisconnect: payload(),
  changeSize: payload<string>(),
  updateDeviceName: payload<string>(),
  cancelPrinter: payload(),
  changeLocalPrintStatus: payload<boolean>(),
  /** What host and server have accepted. */
  changed: payload<Partial<Changes>>(),
});

export const printerSettingReducers = reducerTable<PrinterSettingState>().on(
  PrinterSettingAction.changed,
  (state, changes) => copyWith(state, changes),
);
