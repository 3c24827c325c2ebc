/*
 * Builds the filter that narrows a list of orders out of stock to one type and, where that type
 * has them, to one reason. What the opener passed is read into a type and a reason, which become
 * the first state of a StatusFilter. The types are fetched on load, the reasons of a type when its
 * sub-items are asked for. What is chosen then turns into request fields, separately for a search
 * and for the plain list.
 */
import {
  StatusFilter,
  type StatusFilterItem,
  type StatusFilterSubItem,
} from '@/common_plugin/widget/choice_popover/status_filter';
import { KQLoading } from '@/qelkitplugins_ui';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { idOrText, model, modelOf, text } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import { reasonItem } from '../../common/in_out_display/in_out_filters';
import { StockInOutType, StockInOutTypeService } from '../../common/in_out_display/model/stock_in_out_type';
import { statusListFilter } from '../../common/widget/stock_receipt/list/list_filter';

interface TypeItem extends StatusFilterItem {
  /** Null for all types. */
  type: number | null;
}

const allTypes: TypeItem = { title: '全部类型', type: null };
/**
 * The -1 stands for no particular reason: params sends custom_type for ids from 0 up, so this
 * entry adds no field.
 */
const allReasons: StatusFilterSubItem = { title: '全部', id: -1 };

/** What the opener may have chosen: a type, and a reason below it. */
class Chosen extends model('StockOutOrderListPage', {
  selectedFilterItem: modelOf(() => StockInOutType),
  subselectedFilterItem: modelOf(
    () => class extends model('subselectedFilterItem', { title: text, id: idOrText }) {},
  ),
}) {}

const itemOf = ({ name, hasCustomType, businessDetailType }: StockInOutType): TypeItem => ({
  title: name ?? '',
  hasSubItems: hasCustomType ?? false,
  type: businessDetailType,
});

/** The kinds of orders out of stock, some with the shop's own reasons below them. */
export function typeFilter(args: object) {
  const { selectedFilterItem: type, subselectedFilterItem: reason } = Chosen.fromJson(args);
  const first = type ? itemOf(type) : allTypes;
  const filter = new StatusFilter<TypeItem>({
    selectedFilterItem: first,
    subselectedFilterItem: reason && { title: reason.title ?? '', id: reason.id ?? -1 },
    async loadSubItems({ type: businessType }, anchor) {
      const reasons = await KQLoading.reading(anchor, () =>
        CustomTypeService.customTypeQuery(businessType ?? 0),
      );
      // A reading that gives nothing is passed on as it is, not as a list with only 全部 in it.
      return reasons && [allReasons, ...reasons.map(reasonItem)];
    },
  });
  // The type goes out as a list written in text: 7 becomes '[7]'. Null adds no field, so all types
  // are found.
  const ofType = ({ type: chosen }: TypeItem) => (chosen === null ? {} : { stock_out_types: `[${chosen}]` });
  return statusListFilter(filter, {
    // A search keeps the opener's type while that is still the chosen one; after another choice it
    // is bound to no type.
    searchParams: (item) => (item.type === first.type ? ofType(first) : {}),
    params: (item, subItem) => ({
      ...ofType(item),
      ...(subItem && subItem.id >= 0 && { custom_type: subItem.id }),
    }),
    async load(now, entry) {
      const types = await KQLoading.reading(entry, () => StockInOutTypeService.stockOutInTypeQuery());
      return types && copyWith(now, { filterItems: [allTypes, ...types.map(itemOf)] });
    },
  });
}
