/*
 * Lists the prepaid card pages for the counter's menu. Their arguments are fixed examples and do
 * not depend on the demo shop.
 */
import { writeJson } from '@/toolkit/host_link';
import { menuGroup } from './pages';

/**
 * Each amount is sold at its full price, and only the first is selected to begin with.
 */
const denominations = [10000, 20000, 50000].map((originalPrice, index) => ({
  id: index + 1,
  iteamId: index + 1,
  skuId: index + 1,
  originalPrice,
  salePrice: originalPrice,
  select: index === 0,
}));

export default menuGroup({
  title: '储值卡',
  order: 70,
  pages: {
    '//prepay/card_edit': '售卡',
    '//prepay/template': { title: '选择卡模板', args: () => ({ cardNo: '000000000098' }) },
    '//prepay/denomination': {
      title: '选择面额',
      // This page gets its list as JSON text, not as an array.
      args: () => ({ denominationList: writeJson(denominations) }),
    },
    '//prepay/physical_card_detail': {
      title: '实体卡详情',
      args: () => ({ card_model: { startCardNumber: '000000000998', count: 3000, singlePrincipal: 1999 } }),
    },
    '//prepay/card_physical_card_error': {
      title: '不可售的卡',
      args: () => ({ cardNoArray: ['000000000998', '000000000999', '000000001000'] }),
    },
  },
});
