/*
 * Shows the looks of a toast in the gallery. Most states draw `ToastBox` alone, which stays
 * because no timer or layer is involved; the last one has buttons that show real toasts through
 * `KQToast`, with themselves as the anchor.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQToast } from './kq_toast';
import { ToastBox } from './toast_box';

/**
 * One copy is already over the 28 characters of a usual box. Its first 28, cut off below, make the
 * longest text that still gets that box.
 */
const long =
  '商品条码不能为空，请扫码或输入条码后再试；仍然无法保存时，请检查网络连接，或联系门店管理员处理本单据。'.repeat(
    2,
  );

export default {
  title: 'Toast',
  states: {
    hint: () => <ToastBox look="hint" text="扫码成功" />,
    'hint, with a line break': () => <ToastBox look="hint" text={'库存不足：\n可乐 330ml'} />,
    'hint, long': () => <ToastBox look="hint" text={long} />,
    // Unlike a hint, this look has a picture, whose name is made from the look: `toast_success`.
    success: () => <ToastBox look="success" text="提交审核成功" />,
    error: () => <ToastBox look="error" text="查询库存信息失败，请重试" />,
    'error, the longest of the usual width': () => <ToastBox look="error" text={long.slice(0, 28)} />,
    'error, long': () => <ToastBox look="error" text={long} />,
    'over the page': () => (
      <>
        <button type="button" onClick={(event) => KQToast.show(event.currentTarget, '请选择盘点模板')}>
          Hint
        </button>{' '}
        <button type="button" onClick={(event) => KQToast.show(event.currentTarget, '请选择盘点模板', 'top')}>
          Hint at the top
        </button>{' '}
        <button type="button" onClick={(event) => KQToast.showSuccess(event.currentTarget, '保存成功')}>
          Success
        </button>{' '}
        <button type="button" onClick={(event) => KQToast.showError(event.currentTarget, '商品信息不能为空')}>
          Error
        </button>
      </>
    ),
  },
} satisfies GalleryEntry;
