import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import type { EffectContext } from '@/toolkit/page_store';
import type { AllotInOutOrder } from './allot_in_out_order';
import { AllotInOutScanPresenter } from './allot_in_out_scan_presenter';
import { allotInRules } from './allot_in_rules';

type Order = AllotInOutOrder<AllotInGoods>;

export class AllotInScanPresenter extends AllotInOutScanPresenter<AllotInGoods> {
  protected readonly rules = allotInRules;

  /** Where all is received as it was sent, a scan only says that the goods are there; so it does of serial numbers. */
  protected override begin(line: AllotInGoods, { shop }: Order) {
    return shop.discrepancyConfig && !line.isSerialItem ? line.receiveNone() : line;
  }

  /** The thing must be one of those that were sent. */
  protected override async onRequireCheckUC(sku: Goods, code: string, context: EffectContext<Order>) {
    const sent = context.state.originalItems.find(({ skuId }) => skuId === sku.skuId)?.appSerialNos ?? [];
    if (!sent.includes(code)) throw new ServiceError({ message: '该唯一码不属于单据中的商品' });
    return this.checkItemInOrder(sku, code, context);
  }

  protected override onResult(line: AllotInGoods, code: string | null, context: EffectContext<Order>) {
    if (!context.state.shop.discrepancyConfig || line.isSerialItem) {
      KQToast.showSuccess(context.anchor, '商品已添加');
      return true;
    }
    const isCounted = super.onResult(line, code, context);
    line.forgetReason();
    return isCounted;
  }
}
