import { any, bool, int, list, model, text } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { PrinterIdentity } from '../../../common/model/printer_identity';

/** What the host says of the printer. Of its flags only the number 1 is a yes. */
const Arguments = model(
  'PrinterSettingPage',
  {
    isConnected: bool.or(false),
    printerType: text,
    printerSizeList: list(any),
    cloudInfoId: int.or(0),
    deviceId: text.or(''),
    isLocalPrint: any,
    isShowLocalPrintSwitch: any,
    deviceName: text.or(''),
  },
  PrinterIdentity,
);

export class PrinterSettingState extends Arguments {
  /** The paper sizes that the printer can take; null when it has no choice. */
  readonly sizes: readonly string[] | null;
  /** The size that it is set to. */
  size: string | null;
  /** Whether the till's own orders come out of it. */
  printsLocalOrders: boolean;

  constructor(args: object) {
    super(Arguments.fromJson(args));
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
