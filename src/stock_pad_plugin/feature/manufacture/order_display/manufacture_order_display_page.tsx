/*
 * Describes manufacture orders to the general order page: how to search them, turn a row into a
 * list item, load one and draw it. `init` makes the shop, with the permission and the typed
 * amounts, which the list settings, the detail and the effects then work with. At the end
 * orderDisplayPage joins this description and the effects into the exported page.
 */
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import {
  ManufactureOrderStatus,
  ManufactureOrderStatusText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type {
  ManufactureOrderDetail,
  ManufactureOrderPageItem,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { ManufactureOrderSearchRequest } from '@/stock_common_plugin/feature/manufacture/model/manufacture_request';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { copyWith } from '@/toolkit/page_store';
import type { OrderDisplayKind } from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../../common/widget/stock_receipt/display_main/order_display_page';
import {
  descriptionNormal,
  type PageItemStatusStyle,
} from '../../../common/widget/stock_receipt/list/page_item';
import { manufactureBottomBar } from './manufacture_bottom_bar';
import { ManufactureDetail, processingTime } from './manufacture_detail';
import { type ManufactureDisplayShop, manufactureDisplayEffects } from './manufacture_display_effect';
import { manufactureFilters } from './manufacture_filters';
import { ManufacturedAmounts } from './manufactured_amounts';

const { finished, closed, exception } = ManufactureOrderStatus;

/**
 * A closed order looks like a finished one. Whatever is neither of these nor in exception, such as
 * waiting or partFinished, is 'normal'.
 */
const styleOf = (status: ManufactureOrderStatus): PageItemStatusStyle => {
  if (status === exception) return 'warning';
  return status === finished || status === closed ? 'finish' : 'normal';
};

const ManufactureOrderDisplayConvert: OrderDisplayKind<
  ManufactureOrderPageItem,
  ManufactureOrderDetail,
  ManufactureDisplayShop
> = {
  title: '加工单',
  hears: 'manufacture',
  // The amounts belong to the page and not to one order. Their keys contain bizBillNo, so entries
  // for several orders can lie side by side.
  init: async () => ({
    canEdit: await StockPermUtils.hasPermissionAndAbility('PERM_MANUFACTURE_EDIT'),
    amounts: new ManufacturedAmounts(),
  }),
  // The permission governs both the button for a new order and `startsNew`.
  list: ({ canEdit }) => ({
    emptyText: '暂无加工单',
    filters: manufactureFilters(),
    bottomBar: { title: '新建加工单', enabled: canEdit },
    startsNew: canEdit,
  }),

  async requestList({ page, nameOrNo, params }) {
    // The chosen filters arrive in `params`, the time range as planStartTime and planEndTime, and
    // are passed on as they are.
    const request = ManufactureOrderSearchRequest(page, { nameOrNo, ...params });
    return { items: (await ManufactureService.manufactureSearch(request)).data };
  },
  keyOf: ({ bizBillNo }) => bizBillNo ?? '',
  // A row without a status gets an empty text and no style. The time is broken after '至' here, to
  // fit the narrow item.
  convertToPageItem: (row) => ({
    bizBillNo: row.bizBillNo ?? '',
    status:
      row.status === null
        ? { text: '' }
        : { text: ManufactureOrderStatusText[row.status], style: styleOf(row.status) },
    contents: [
      { title: '制单人', content: row.operatorName },
      { title: '加工时间', content: processingTime(row, '\n') },
    ],
    description: descriptionNormal(row.itemsNum, row.totalPlanInNumStr),
  }),
  // Only the status is carried from the loaded order into its row; the other fields stay as the
  // search gave them.
  refreshedRow: (row, { status }) => copyWith(row, { status }),

  // Both values come from the row, so an order can be asked for before anything of its detail is
  // known.
  requestOrderDetail: ({ bizBillNo, lpnId }) =>
    ManufactureService.queryManufactureOrderDetail(bizBillNo ?? '', lpnId),
  detailTitle: () => '加工单详情',
  convertDetail: (open) => <ManufactureDetail {...open} />,
  bottomBar: manufactureBottomBar,
};

export const ManufactureOrderDisplayPage = orderDisplayPage(
  ManufactureOrderDisplayConvert,
  manufactureDisplayEffects,
);
