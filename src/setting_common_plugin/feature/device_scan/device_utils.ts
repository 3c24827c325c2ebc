/*
 * Splits the text scanned from a printer into its key and its number. The printer's name picks a
 * reader from a table, and each reader knows one notation: one text for both, two parts around a
 * separator, or JSON. A name without a reader gives two empty texts, while JSON that cannot be
 * parsed throws through to the caller.
 */
import { readJson } from '@/toolkit/host_link';
import { model, text } from '@/toolkit/model';
import { PrinterName } from '../printer_add/printer_name';

interface KeyAndCode {
  key: string;
  code: string;
}

const NOTHING: KeyAndCode = { key: '', code: '' };

/** "number-key" */
function splitAt(separator: string, scanned: string): KeyAndCode {
  // The number comes first: "2225:k1" gives the code 2225 and the key k1. Without a separator the
  // whole text is the code and the key stays empty; a third part, as in "a:b:c", voids both.
  const [code = '', key = '', ...rest] = scanned.split(separator);
  return rest.length > 0 ? NOTHING : { key, code };
}

const Cloud365Code = model('Cloud365Code', { key: text.or(''), code: text.or('').key('deviceNo') });
const YilianCode = model('YilianCode', {
  key: text.or('').key('msign'),
  code: text.or('').key('machineCode'),
});

const readers: Record<string, (scanned: string) => KeyAndCode> = {
  [PrinterName.xinye_cloud]: (code) => ({ key: code, code }),
  [PrinterName.xinye_cloud_tag]: (code) => ({ key: code, code }),
  [PrinterName.ym58]: (scanned) => splitAt('-', scanned),
  [PrinterName.ym80]: (scanned) => splitAt('-', scanned),
  [PrinterName.ymclp180]: (scanned) => splitAt('-', scanned),
  [PrinterName.feie58]: (scanned) => splitAt(':', scanned),
  [PrinterName.feie80]: (scanned) => splitAt(':', scanned),
  [PrinterName.cloud365_58]: read365,
  [PrinterName.cloud365_80]: read365,
  [PrinterName.yilian58]: readYilian,
  [PrinterName.yilian80]: readYilian,
};

function read365(scanned: string): KeyAndCode {
  return scanned.includes('deviceNo') ? Cloud365Code.fromJson(readJson(scanned)) : NOTHING;
}

function readYilian(scanned: string): KeyAndCode {
  // The field's name is looked for before parsing, so a web address gives empty texts instead of a
  // parse error.
  return scanned.includes('machineCode') ? YilianCode.fromJson(readJson(scanned)) : NOTHING;
}

export const DeviceUtils = {
  /** What the code on a printer of this model holds; empty texts for one of another model. Fails when it is cut off. */
  splitKeyAndCode: (printerName: string, scanned: string): KeyAndCode =>
    readers[printerName]?.(scanned) ?? NOTHING,
};
