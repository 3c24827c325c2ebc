import { callServer } from '@/qel_net_plugin';
import { type Id, id, int, list, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** How many copies of a ticket a printer prints, and for the orders of which sources. */
export class PrinterRuleModel extends model(
  'PrinterRuleModel',
  snakeKeys({ printTemplate: text, copies: int.or(1), printSources: list(int.required) }),
) {}

/** The tickets of one printer. */
export class PrinterCopiesModel extends model(
  'PrinterCopiesModel',
  snakeKeys({
    /** 0 for a printer that the server doesn't know. */
    peripheralId: id.or(0),
    type: int.or(0),
    printRuleResponses: listOf(() => PrinterRuleModel).or([]),
  }),
) {}

/** A ticket that the till prints by itself. */
export class PrinterLocalRuleModel extends model('PrinterLocalRuleModel', {
  name: text,
  scene: text,
  copies: int.or(0),
}) {}

export const TicketSettingService = {
  updateTicketConfigWithKeys: ({ printRuleResponses, type, peripheralId }: PrinterCopiesModel) =>
    callServer(
      'korvex.retail.peripheral.device.modify.quicksetting/1.0.0',
      { print_rule: printRuleResponses.map((rule) => rule.toJson()), type, peripheral_id: peripheralId },
      () => true,
    ),

  /** Whether the shop sets its tickets up by printer. */
  queryMerchantIsNew: () =>
    callServer(
      'korvex.retail.shop.global.config.query.one/2.0.0',
      { business: 'PERIPHERAL', key: 'create_peripheral_new_process_list' },
      (result) => result !== null && result !== undefined,
    ),

  queryCloudShopPrinterSetting: (peripheralId: Id) =>
    callServer(
      'korvex.retail.peripheral.printrule.query.printid/1.0.0',
      { peripheral_id: peripheralId },
      (result) => PrinterCopiesModel.fromJson(result),
    ),

  queryLocalShopPrinterSetting: () =>
    callServer('korvex.retail.peripheral.printrule.query/1.0.0', { isDefault: 1, type: 1 }, (result) =>
      listOf(() => PrinterLocalRuleModel)
        .or([])
        .read(result, 'local rules'),
    ),
};
