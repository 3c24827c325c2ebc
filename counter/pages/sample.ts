/*
 * Lists the trial pages as one menu group; the item page alone gets arguments, a fixed item name.
 */
import { menuGroup } from './pages';

export default menuGroup({
  title: '试验',
  order: 1000,
  pages: {
    '//sample/shelf': '打开与返回',
    '//sample/item': { title: '商品', args: () => ({ item: '茶' }) },
    '//sample/devices': '设备与主程序',
    '//sample/scanner': '摄像头扫码',
    '//sample/server': '请求服务器',
    '//sample/photos': '图片',
    '//sample/stock': '库存组件',
    '//sample/faults': '故障',
  },
});
