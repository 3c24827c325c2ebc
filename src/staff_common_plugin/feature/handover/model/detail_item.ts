import { int, listOf, type ModelType, model, text } from '@/toolkit/model';

/** One way of payment in a report, with the kinds of marked payment that it was made of. */
export class DetailItem extends model('DetailItem', {
  amount: int,
  count: int,
  iconUrl: text,
  desc: text,
  details: listOf((): ModelType<DetailItem> => DetailItem),
}) {}
