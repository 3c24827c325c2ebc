import { menuGroup } from './pages';

export default menuGroup({
  title: '储值卡',
  order: 70,
  pages: {
    '//prepay/card_edit': '售卡',
    '//prepay/template': '选择卡模板',
    '//prepay/denomination': '选择面额',
    '//prepay/physical_card_detail': '实体卡详情',
    '//prepay/card_physical_card_error': '不可售的卡',
  },
});
