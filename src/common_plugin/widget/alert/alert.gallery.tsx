/*
 * Offers a button for each form of `showAlert`: two buttons, one button, and content that is not a
 * text. The tapped button itself is the anchor, and the answer is not used.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { showAlert } from './show_alert';

const open = (content: Parameters<typeof showAlert>[1], buttons: [string, string?]) => () => (
  <button type="button" onClick={(event) => showAlert(event.currentTarget, content, buttons)}>
    Open
  </button>
);

export default {
  title: 'Alert',
  states: {
    'a question': open('切换模板，将会清空该盘点单中的所有商品及实盘数据，确认要切换模板吗？', [
      '取消',
      '确认',
    ]),
    'one button': open('卡号不存在', ['我知道了']),
    'other content': open(
      <div style={{ width: 400, textAlign: 'left' }}>
        <p>盘点商品：12种</p>
        <p>实盘数量：30.5</p>
      </div>,
      ['取消', '确定'],
    ),
  },
} satisfies GalleryEntry;
