import { readJson } from '@/toolkit/host_link';
import { isObject, list, model, rule, text } from '@/toolkit/model';

/** Something that has happened to a parcel. */
export class LogisticsStatusItem extends model('LogisticsStatusItem', {
  context: text,
  time: text,
  status: text,
}) {}

/** The server keeps them as a JSON text. */
const events = rule<LogisticsStatusItem[]>((value, where) => {
  const json = text.required.read(value, where);
  const items = list(rule<object>((item) => (isObject(item) ? item : {})).required).required;
  return json ? items.read(readJson(json), where).map((item) => LogisticsStatusItem.fromJson(item)) : [];
}).or([]);

/** Where a parcel has been, the newest event first. */
export class AllotLogistics extends model('AllotLogistics', { logisticsItems: events.key('data') }) {}
