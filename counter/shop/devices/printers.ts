import { records } from '../shop';

export interface Printer {
  id: number;
  name: string;
  equipmentNumber: string;
  equipmentTypeId: number;
  /** Paper width in millimetres. */
  paperWidth: 58 | 80;
  /** Prints labels in place of receipts. */
  isTagPrinter: boolean;
  connected: boolean;
  /** Whether the till's own orders come out of it. */
  printsLocalOrders: boolean;
}

export const printers = records<Printer>('printers', () => [
  {
    id: 3001,
    name: '前台小票机',
    equipmentNumber: 'USB-80-0001',
    equipmentTypeId: 1,
    paperWidth: 80,
    isTagPrinter: false,
    connected: true,
    printsLocalOrders: true,
  },
  {
    id: 3002,
    name: '后厨小票机',
    equipmentNumber: 'NET-58-0002',
    equipmentTypeId: 2,
    paperWidth: 58,
    isTagPrinter: false,
    connected: false,
    printsLocalOrders: false,
  },
  {
    id: 3003,
    name: '标签机',
    equipmentNumber: 'USB-TAG-0003',
    equipmentTypeId: 3,
    paperWidth: 58,
    isTagPrinter: true,
    connected: true,
    printsLocalOrders: false,
  },
]);

export const printerOf = (equipmentNumber: string) =>
  printers.rows.find((printer) => printer.equipmentNumber === equipmentNumber);
