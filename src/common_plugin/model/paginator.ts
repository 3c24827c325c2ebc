import { any, eitherKeys, int, list, model, modelOf, rule, shownList } from '@/toolkit/model';

/** Which page of a list one asks for, or has got. */
export class Paginator extends model(
  'Paginator',
  eitherKeys({ pageSize: int.or(0), page: int.or(0), totalCount: int.or(0) }),
) {}

class Response extends model('PaginatorResponse', {
  paginator: modelOf(() => Paginator),
  items: list(any),
}) {}

/** One page of a list from the server. */
export class PaginatorResponse<T> {
  constructor(
    readonly paginator: Paginator | null,
    readonly items: T[] | null,
  ) {}

  /** `PaginatorResponse.fromJson(result, (item) => Goods.fromJson(item))` */
  static fromJson<T>(json: unknown, readItem: (item: unknown) => T): PaginatorResponse<T> {
    const { paginator, items } = Response.fromJson(json);
    return new PaginatorResponse(paginator, items?.map((item) => readItem(item)) ?? null);
  }

  /** The same for what is only shown or chosen from: an item that cannot be read is left out, as by `shownListOf`. */
  static shownFromJson<T>(json: unknown, readItem: (item: unknown) => T): PaginatorResponse<T> {
    const { paginator, items } = Response.fromJson(json);
    return new PaginatorResponse(paginator, shownList(rule(readItem).required).read(items, 'items'));
  }
}
