import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';

/** A shop of the new supply chain has no other checks than its own. */
const checkName = () => (StockPermUtils.isNewSupplyChain ? '库存盘点单' : '日常盘点单');

/** What the pages of stock checks call them. */
export const LocalizedStockCheckInfo = {
  get listTitle() {
    return checkName();
  },
  get bottomBarTitle() {
    return `新建${checkName()}`;
  },
  get emptyPageTitle() {
    return `暂无${checkName()}`;
  },
  get detailPageTitle() {
    return `${checkName()}详情`;
  },
  get errorTipForForbiddenCreat() {
    return `${checkName()}创建开关已关闭`;
  },
};
