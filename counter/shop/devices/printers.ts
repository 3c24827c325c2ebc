/*
 * Holds the printers of the shop and answers the requests that list, describe and change them. The
 * records in printers are the shared state: the handlers find a row by id or by equipment number
 * and write to it in place. Whether a printer counts as one for labels or for receipts follows
 * from isTagPrinter alone, through peripheralType, which the list also filters by. Rows are in
 * camel case and are turned into the snake case of the requests on their way out.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { type Params, pageOf, records, refuse, serverApis } from '../shop';

/** Copies of one ticket that a printer prints for the orders of some sources. */
interface PrinterTicket {
  printTemplate: string;
  /**
   * Can be 0: a ticket that is saved without a number of copies gets that.
   */
  copies: number;
  printSources: number[];
}

export interface Printer {
  id: number;
  name: string;
  equipmentNumber: string;
  /** With the number, it lets anybody print. */
  deviceKey: string;
  /**
   * The make that was chosen when binding, a finer number than the 1001 or 1005 of peripheralType.
   */
  equipmentTypeId: number;
  /** Paper width in millimetres. */
  paperWidth: 58 | 80;
  /** Of labels: 1 on thermal paper, 4 with black marks; millimetres between two; 0 forward, 2 reverse. */
  labelPaper: { paperType: 1 | 4; gap: number; direction: 0 | 2 };
  /** Prints labels in place of receipts. */
  isTagPrinter: boolean;
  connected: boolean;
  /** Whether the till's own orders come out of it. */
  printsLocalOrders: boolean;
  tickets: PrinterTicket[];
  /** The rules that it has had before it was removed and added again. */
  formerRuleIds: number[];
}

/**
 * Spread before a printer's own fields, so that whatever the printer names itself wins. The first
 * printer below replaces the empty tickets in this way.
 */
const untouched = {
  formerRuleIds: [],
  tickets: [],
  labelPaper: { paperType: 1, gap: 2, direction: 0 },
} satisfies Partial<Printer>;

/**
 * One printer of each sort that the handlers tell apart: a receipt printer that is on, one that is
 * off, and a label printer.
 */
export const printers = records<Printer>('printers', () => [
  {
    ...untouched,
    id: 3001,
    name: '前台小票机',
    equipmentNumber: 'USB-80-0001',
    deviceKey: 'key-0001',
    equipmentTypeId: 1005018,
    paperWidth: 80,
    isTagPrinter: false,
    connected: true,
    printsLocalOrders: true,
    tickets: [
      { printTemplate: 'shopping-receipt-v1', copies: 2, printSources: [4] },
      { printTemplate: 'refund-receipt-v1', copies: 1, printSources: [4] },
      { printTemplate: 'recharge-receipt-v1', copies: 1, printSources: [1, 5] },
    ],
  },
  {
    ...untouched,
    id: 3002,
    name: '后厨小票机',
    equipmentNumber: 'NET-58-0002',
    deviceKey: 'key-0002',
    equipmentTypeId: 1005010,
    paperWidth: 58,
    isTagPrinter: false,
    connected: false,
    printsLocalOrders: false,
  },
  {
    ...untouched,
    id: 3003,
    name: '标签机',
    equipmentNumber: 'USB-TAG-0003',
    deviceKey: 'key-0003',
    equipmentTypeId: 1001004,
    paperWidth: 58,
    isTagPrinter: true,
    connected: true,
    printsLocalOrders: false,
  },
]);

/**
 * Gives undefined for a number that no printer has, so callers decide whether that is an error, as
 * the rename below does with a 404.
 */
export const printerOf = (equipmentNumber: string) =>
  printers.rows.find((printer) => printer.equipmentNumber === equipmentNumber);

/** A printer that has just been bound; what is known of it replaces the rest. */
export const addPrinter = (known: Partial<Printer> & Pick<Printer, 'name' | 'equipmentNumber'>) =>
  printers.add({
    ...untouched,
    deviceKey: '',
    equipmentTypeId: known.isTagPrinter ? 1001004 : 1005018,
    paperWidth: 58,
    isTagPrinter: false,
    connected: true,
    printsLocalOrders: false,
    ...known,
  });

export const statusText = ({ connected }: Printer) => (connected ? '在线' : '离线');
/**
 * The number that requests use for the sort of printer. The save of a binding compares with the
 * same 1001, so both have to change together.
 */
export const peripheralType = ({ isTagPrinter }: Printer) => (isTagPrinter ? 1001 : 1005);

const ofType = (type: number) => printers.rows.filter((printer) => peripheralType(printer) === type);

export default serverApis({
  'korvex.retail.peripheral.equipment.querypage/1.0.0': (params) => {
    // Filtered before it is cut into pages, so the page numbers count printers of the asked type
    // and no others.
    const page = pageOf(ofType(params.peripheral_type_id), params, (printer) => ({
      id: printer.id,
      equipmentNumber: printer.equipmentNumber,
      statusDesc: statusText(printer),
      name: printer.name,
      peripheralType: peripheralType(printer),
    }));
    // Converts the page as a whole, so equipmentNumber in a row leaves as equipment_number.
    return MapExt.camelToSnakeCase(page);
  },

  'korvex.retail.peripheral.query.baseinfo/1.0.0': ({ peripheral_ids }) =>
    peripheral_ids.map((id: number) => {
      const printer = printers.get(id);
      // Label settings are sent for receipt printers too; one that never had any shows the
      // defaults of untouched, paper type 1 with a gap of 2.
      return {
        id,
        name: printer.name,
        peripheral_type: peripheralType(printer),
        equipment_type_id: printer.equipmentTypeId,
        equipment_number: printer.equipmentNumber,
        extra_info: {
          print_size: printer.paperWidth,
          paper_type: printer.labelPaper.paperType,
          gap: printer.labelPaper.gap,
          print_direction: printer.labelPaper.direction,
        },
      };
    }),

  'korvex.iot.arena.peripheral.saveorupdate/1.0.0': ({ equipment_number, name }) => {
    const printer = printerOf(equipment_number) ?? refuse(404, '设备不存在');
    // A name of nothing but spaces trims to an empty text and is refused before the assignment, so
    // the old name stays.
    printer.name = name.trim() || refuse(400, '打印机名称不能为空');
    return true;
  },

  'korvex.iot.arena.peripheral.update.printsize/1.0.0': ({ id, print_size }) => {
    printers.get(id).paperWidth = print_size;
    return true;
  },

  'korvex.retail.peripheral.printrule.query.printid/1.0.0': ({ peripheral_id }) => ({
    peripheral_id,
    type: 1,
    print_rule_responses: printers.get(peripheral_id).tickets.map((ticket) => ({
      print_template: ticket.printTemplate,
      copies: ticket.copies,
      print_sources: ticket.printSources,
    })),
  }),

  'korvex.retail.peripheral.device.modify.quicksetting/1.0.0': ({ peripheral_id, print_rule }) => {
    // The list that is sent replaces the old one as a whole: a ticket left out of it is gone. One
    // without sources is kept with an empty list.
    printers.get(peripheral_id).tickets = print_rule.map((ticket: Params) => ({
      printTemplate: ticket.print_template,
      copies: ticket.copies ?? 0,
      printSources: ticket.print_sources ?? [],
    }));
    return true;
  },
});
