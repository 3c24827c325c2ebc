/*
 * Gallery states for three pickers of an order: lots, remark and columns. Each is a button that
 * opens its picker, waits for it and then shows the answer as text. The pickers can thus be tried
 * without an order page around them.
 */
import { useState } from 'preact/compat';
import { ServiceError } from '@/qel_net_plugin';
import { showModalPopup } from '@/qelkitplugins_ui';
import {
  StockTemplateItem,
  StockTemplateResponse,
} from '@/stock_common_plugin/feature/stock_template/model/stock_template';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { RemarkDialog } from '../remark_dialog';
import { StockCodeSelectPage } from './code_select/stock_code_select_page';
import { SupplyCustomTemplate } from './custom_template/supply_custom_template';

type Ask = (button: Element, now: string) => Promise<string | null>;

/**
 * Null from a picker means that no choice was made and keeps the old answer. "" is an answer of
 * its own: it replaces the old one and is shown as "-".
 */
function Asking({ title, ask }: { title: string; ask: Ask }) {
  const [answer, setAnswer] = useState('');
  return (
    <button
      type="button"
      onClick={async (event) => setAnswer((await ask(event.currentTarget, answer)) ?? answer)}
    >
      {title}：{answer || '-'}
    </button>
  );
}

async function chooseLots(button: Element, now: string) {
  const codes = ['B0412', 'B0419', 'B0426', 'B0503'];
  // The joined answer is the only memory between two openings: after "B0412、B0426" the first and
  // third items start selected. Looking for a code within that text works because none of these
  // four is part of another.
  const items = codes.map((code, at) => ({
    code,
    content: `可用库存：${at + 3} 盒`,
    info: code,
    isSelected: now.includes(code),
  }));
  const chosen = await StockCodeSelectPage.showModalPopup(button, items, {
    addCodeState: {
      placeholder: '请输入批号',
      onAdd(code) {
        // An empty code fails the pattern as well, so both cases throw here and only the message
        // tells them apart.
        if (!/^[\w-]+$/.test(code)) throw new ServiceError({ message: code ? '批号格式错误' : '请输入批号' });
        return { code, info: code, isSelected: true };
      },
    },
  });
  return chosen?.join('、') ?? null;
}

/**
 * The position decides: column 0 cannot be edited, and only column 4, the last, starts hidden.
 */
const template = new StockTemplateResponse({
  id: 1,
  list: ['商品', '申请数量', '单位', '可用库存', '近7天销量'].map(
    (name, at) =>
      new StockTemplateItem({ id: at, name, configKey: `column${at}`, canEdit: at > 0, isHide: at > 3 }),
  ),
});

/**
 * Takes no account of the present answer: each opening is given the same `template`.
 */
const chooseColumns: Ask = (button) =>
  showModalPopup<string>(button, (popup) => (
    <SupplyCustomTemplate
      template={template}
      onSave={(shown) => popup.close(shown.map(({ name }) => name).join('、'))}
    />
  ));

export default {
  title: 'Pickers of an order',
  states: {
    lots: () => <Asking title="批号" ask={chooseLots} />,
    remark: () => (
      <Asking
        title="备注"
        ask={(button, remark) =>
          RemarkDialog.show(button, { remark, placeholder: '正在给纯棉T恤备注，最多可备注100字' })
        }
      />
    ),
    columns: () => <Asking title="列" ask={chooseColumns} />,
  },
} satisfies GalleryEntry;
