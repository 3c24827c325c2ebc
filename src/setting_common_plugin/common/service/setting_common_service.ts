/*
 * Sends the requests for printers, receipt rules, test prints and label templates to the server,
 * and reads each answer into models, ids or a plain true. It keeps no state between calls. A test
 * print takes two steps: testPrint starts it and yields task ids, and queryPrintTestResult then
 * asks how those tasks went.
 */
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { type Id, idOrText, isObject, list, listOf, model } from '@/toolkit/model';
import { SettingGlobal } from '../definition/setting_global';
import { AiAddTagTemplateModel, AiAddTestPrintResultModel } from '../model/guided_setup_models';
import type { PrinterIdentity } from '../model/printer_identity';
import {
  PrinterInfoResponse,
  QueryRuleListItemResponse,
  type SaveAndLinkPeripheralRequest,
} from '../model/printer_models';

/**
 * Named once because the same text serves both the call and the secret keys registered below; if
 * the two differed, the keys would be registered for another call.
 */
const RENAME = 'korvex.iot.arena.peripheral.saveorupdate/1.0.0';
const BIND = 'korvex.retail.peripheral.operate.saveandlink/1.0.0';
/** Whoever knows them can print. */
for (const api of [RENAME, BIND]) keepSecret(api, 'device_key', 'equipment_key');

/**
 * An answer without items reads as an empty list.
 */
const ReceiptRules = model('ReceiptRules', { items: listOf(() => QueryRuleListItemResponse).or([]) });

/**
 * For calls whose answer carries nothing of use: its content is ignored, and the result is true.
 */
const done = () => true;

/** Printers and their tickets on the server. */
export const SettingCommonService = {
  saveAndLinkPeripheral: (request: SaveAndLinkPeripheralRequest) => callServer(BIND, request.toJson(), done),

  /** The receipt rules of the shop. */
  queryReceiptRuleList: () =>
    callServer(
      'korvex.retail.print.list.receiptRule/1.0.0',
      { is_default: 0, page_no: 1, page_size: 200, query_device_model: false, rule_types: [1, 2, 3, 4] },
      (result) => ReceiptRules.fromJson(result).items,
    ),

  async queryPrinterInfo(peripheralIds: Id[]) {
    try {
      // Awaited here so that a rejection, or an answer that can't be read, reaches the catch and
      // is logged.
      return await callServer(
        'korvex.retail.peripheral.query.baseinfo/1.0.0',
        { peripheral_ids: peripheralIds },
        (result) =>
          listOf(() => PrinterInfoResponse)
            .or([])
            .read(result, 'printers'),
      );
    } catch (error) {
      const message = `queryPrinterInfo 查询打印信息异常，peripheralIds: ${peripheralIds}, error: ${error}`;
      SettingGlobal.error('SettingCommonService', message);
      // Logging doesn't settle the failure: the caller still gets the error and must handle it.
      throw error;
    }
  },

  // Passes on the whole identity beside the new name, with no defaults filled in for what is
  // missing.
  changeDeivceName: (printer: PrinterIdentity, name: string) =>
    callServer(
      RENAME,
      {
        peripheral_type_id: printer.peripheralTypeId,
        name,
        device_key: printer.deviceKey,
        equipment_type_id: printer.equipmentTypeId,
        equipment_number: printer.equipmentNumber,
        connection_type: printer.connectionType,
        equipment_key: printer.equipmentKey,
        secondary_unit_id: printer.secondaryUnitId,
        biz_product_type: 1,
      },
      done,
    ),

  /** Prints a test of each template; the ids of the print tasks. */
  testPrint: (printerId: Id, templateTypeList: string[]) =>
    callServer(
      'korvex.retail.peripheral.operate.printtest/1.0.0',
      { printer_id: printerId, template_type_list: templateTypeList },
      (result) =>
        isObject(result) && Array.isArray(result.task_ids)
          ? list(idOrText.required).required.read(result.task_ids, 'task_ids')
          : [],
    ),

  /** Null when the server has nothing to say yet. */
  queryPrintTestResult: (taskIds: Id[]) =>
    callServer('korvex.retail.iot.query.printtestresult/1.0.0', { ids: taskIds }, (result) =>
      isObject(result) ? AiAddTestPrintResultModel.fromJson(result) : null,
    ),

  // A template without a code reads as '' and is filtered out, so of two entries with only one
  // code, one remains. An answer without a list of images gives an empty list.
  queryTagTemplateConfig: () =>
    callServer('korvex.retail.peripheral.query.templateimages/1.0.0', {}, (result) =>
      isObject(result) && Array.isArray(result.template_images)
        ? listOf(() => AiAddTagTemplateModel)
            .or([])
            .read(result.template_images, 'template_images')
            .filter(({ template }) => template)
        : [],
    ),
};
