/*
 * Shows three pickers of the stock pages: warehouses, vendors and demand templates. A tap on a row
 * hands its element to `choose`, which pushes a layer; the layer closes with the picked record,
 * and the awaiting tap handler puts it into the component's own state. When nothing comes back,
 * `??` keeps the former choice. The three parts share no state, and the default export joins them
 * into one section of the page.
 */
import { useState } from 'preact/compat';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import {
  MatchedText,
  SearchListViewWidget,
} from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import { KQSwitchCell } from '@/qelkitplugins_ui';
import { QelListWidget } from '@/stock_common_plugin/common/widget/qel_list_widget';
import { DemandApplyTemplate } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_template';
import { VendorModel } from '@/stock_common_plugin/feature/vendor/model/vendor_model';
import { VendorService } from '@/stock_common_plugin/feature/vendor/service/vendor_service';
import type { WarehouseModel } from '@/stock_common_plugin/feature/warehouse/model/warehouse_model';
import { WarehouseRequestModel } from '@/stock_common_plugin/feature/warehouse/model/warehouse_request_model';
import { WarehouseListWidget } from '@/stock_common_plugin/feature/warehouse/widget/warehouse_list_widget';
import type { LayerView } from '@/toolkit/page_container';
import { SampleRow } from './sample_row';
import type { StockSample } from './stock_page';

/**
 * `Result` ties the layer to its caller: `panel.close` takes the same type that the awaited push
 * gives back.
 */
const choose = <Result,>(row: Element, view: LayerView<Result>) => KQModalRoute.push(row, 0.4, view);

/** Between whom goods are moved: each side leaves the other out. */
function Warehouses() {
  const [from, setFrom] = useState<WarehouseModel | null>(null);
  const [to, setTo] = useState<WarehouseModel | null>(null);
  const [isCostPrice, setIsCostPrice] = useState(false);
  // Made anew on each render; a layer keeps the request of the render in which its row was tapped.
  const request = new WarehouseRequestModel({ queryGroup: true, situation: 'stock_allot' });
  // `now` is marked in the list and `other` is passed as the one to filter. With A as sender and B
  // as receiver, a tap on the receiver's row marks B and filters A. Only that row passes the cost
  // price switch; the sender's row falls back to false.
  const open = (row: Element, now: WarehouseModel | null, other: WarehouseModel | null, costs = false) =>
    choose<WarehouseModel>(row, (panel) => (
      <WarehouseListWidget
        requestModel={request}
        selectedWarehouseId={now?.warehouseId}
        filtedId={other?.warehouseId}
        isCostPrice={costs}
        onSelected={panel.close}
      />
    ));
  return (
    <>
      <SampleRow
        title="发货仓库"
        value={from?.name}
        onTap={async (row) => setFrom((await open(row, from, to)) ?? from)}
      />
      <SampleRow
        title="收货仓库"
        value={to?.name}
        onTap={async (row) => setTo((await open(row, to, from, isCostPrice)) ?? to)}
      />
      <KQSwitchCell title="按成本价调拨" value={isCostPrice} onChanged={setIsCostPrice} />
    </>
  );
}

function Vendors() {
  const [vendor, setVendor] = useState<VendorModel | null>(null);
  // Copies only name and id out of each answer. A missing name becomes '' and a missing id 0, so
  // `keyOf` and `chosen` compare plain ids.
  const ask = async (text: string, pageNo: number) => {
    const { items } = await VendorService.queryList(pageNo, { name: text });
    return items.map(({ name, vendorId }) => new VendorModel(name ?? '', vendorId ?? 0));
  };
  const open = (row: Element) =>
    choose<VendorModel>(row, (panel) => (
      <SearchListViewWidget<VendorModel>
        title="选择供应商"
        placeholder="输入供应商名称"
        emptyText="未找到对应供应商"
        ask={ask}
        keyOf={({ vendorId }) => vendorId}
        chosen={vendor?.vendorId}
        onChoose={panel.close}
      >
        {({ name }, text) => <MatchedText text={name} match={text} />}
      </SearchListViewWidget>
    ));
  return (
    <SampleRow
      title="供应商"
      value={vendor?.name}
      onTap={async (row) => setVendor((await open(row)) ?? vendor)}
    />
  );
}

/**
 * Numbers follow the order of the names: index 1, 周末补货, becomes MB002.
 */
const templates = ['周一补货', '周末补货', '节前备货'].map(
  (templateName, index) => new DemandApplyTemplate({ templateName, templateNo: `MB00${index + 1}` }),
);

/**
 * The first choice has the number MB002 under the name 补货, while the list calls MB002 周末补货. The
 * row shows the old name until a template is picked again.
 */
function Templates() {
  // It has been renamed since it was chosen.
  const [template, setTemplate] = useState(
    new DemandApplyTemplate({ templateName: '补货', templateNo: 'MB002' }),
  );
  // The first page holds every match, so later pages are empty. The text 补货 finds the first two
  // templates, and an empty text finds all three.
  const ask = async (text: string, pageNo: number) =>
    pageNo > 1 ? [] : templates.filter(({ templateName }) => templateName?.includes(text));
  const open = (row: Element) =>
    choose<DemandApplyTemplate>(row, (panel) => (
      <QelListWidget ask={ask} selected={template} onSelected={panel.close} />
    ));
  return (
    <SampleRow
      title="要货模板"
      value={template.templateName}
      onTap={async (row) => setTemplate((await open(row)) ?? template)}
    />
  );
}

export default {
  title: '选择',
  View: () => (
    <>
      <Warehouses />
      <Vendors />
      <Templates />
    </>
  ),
} satisfies StockSample;
