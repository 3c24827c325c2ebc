import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockGoodsAttribute } from '@/stock_common_plugin/common/definition/stock_goods_attribute';
import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { InoutScanPresenter } from '../../common/widget/stock_receipt/scan/inout_scan_presenter';
import type { CheckEditState } from './check_order';
import { chooseLots } from './choose_parts';

type Context = EffectContext<CheckEditState>;

const { baseInfo, stock, stockLock, shelfLifeWarning, deliveryPrice } = StockGoodsAttribute;
const MOST = Number(StockNumericConstraint.maxValue);

/** Each scan on a check counts one more of its goods. */
export class CheckScanPresenter extends InoutScanPresenter<CheckEditState> {
  protected readonly abilityCode = StockAbilityCode.stockCheck;
  protected readonly scanType = { detailType: 0, orderType: 0 };
  protected override readonly attributes = [baseInfo, stock, stockLock, shelfLifeWarning, deliveryPrice];

  /** The server knows which store counts. */
  protected getLpnId = () => null;
  protected override getBizBillNo = () => null;
  protected createLine = async (sku: Goods) => CheckOrderGoods.convertFromSku(sku);

  protected override async onRequireCheckUC(sku: Goods, code: string, context: Context) {
    const isValid = await CheckService.serialNoCheck(sku.skuId, code).catch((error: Error) => {
      // A number that the server refuses is all that it says.
      if (error.message === code) return false;
      throw error;
    });
    if (!isValid) throw new ServiceError({ message: '非法的唯一码' });
    return super.onRequireCheckUC(sku, code, context);
  }
  /** The server has said that it can be counted: also a thing that the books have elsewhere may be found here. */
  protected override handleUniqueCode = () => null;

  protected override async checkItemInOrder(sku: Goods, code: string | null, context: Context) {
    if (sku.skuLock) throw new ServiceError({ message: '该商品盘点中，无法添加' });
    await super.checkItemInOrder(sku, code, context);
    if (sku.unavailableTag) return;
    const line = this.findGoodsBySku(sku, context.state);
    if (!line?.isLotCodeItem || line.editableLotCodes.some(({ lotCode }) => lotCode)) return;
    // The next scans wait: they count in the lot that is chosen now.
    const edit = await chooseLots(context.anchor, context.state, line);
    const now = this.findGoodsBySku(sku, context.state)?.copy();
    if (!edit || !now) return;
    edit(now);
    context.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [now], isNonSpec: true }));
  }

  protected onResult(line: CheckOrderGoods, code: string | null, { anchor }: Context, sku: Goods): boolean {
    const refused = sku.unavailableTag || count(line, code);
    if (refused === null) KQToast.showSuccess(anchor, '扫码成功，数量+1');
    // Of a goods without a lot the clerk is asked for it.
    else if (refused) KQToast.showError(anchor, refused);
    return refused === null;
  }
}

/** Counts one more in the line. Null when it has; else why not, in words where there are any. */
function count(line: CheckOrderGoods, code: string | null): string | null {
  if (line.isSerialItem) {
    if (line.appSerialNos.includes(code ?? '')) return '唯一码已存在，无需重复添加';
    line.appSerialNos = [...line.appSerialNos, code ?? ''];
    return null;
  }
  if (!line.isLotCodeItem) {
    if (line.appCheckAmount >= MOST) return `商品数量不能大于${MOST}.0`;
    line.appCheckAmount = Math.min(line.appCheckAmount + 1, MOST);
    return null;
  }
  const lots = line.editableLotCodes;
  const lot = lots[lots.length - 1];
  if (!lot?.lotCode) return '';
  if (lot.appLotCodeAmount >= MOST) return `批号数量不能大于${MOST}.0`;
  lot.appLotCodeAmount = Math.min(lot.appLotCodeAmount + 1, MOST);
  return null;
}
