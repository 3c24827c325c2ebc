/*
 * Opens the confirmation of a count from a button, once with all quantities and once without the
 * even one, and shows the answer on the button.
 */
import { useState } from 'preact/compat';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { StockCheckConfirmDialogContent } from './stock_check_confirm_dialog_content';

/**
 * Without `even` its place in the dialog stays empty; a 0 would be shown as a quantity.
 */
function Confirm({ even }: { even?: number }) {
  const [answer, setAnswer] = useState<string | null>(null);
  const content = (
    <StockCheckConfirmDialogContent kinds={12} counted={30.5} surplus={2} loss={1.25} even={even} />
  );
  return (
    <button
      type="button"
      onClick={async (event) => setAnswer(await showAlert(event.currentTarget, content, ['取消', '确定']))}
    >
      提交盘点 {answer}
    </button>
  );
}

/**
 * With 27.25 even, 2 surplus and 1.25 loss, the parts add up to the 30.5 counted.
 */
export default {
  title: 'Confirm a count',
  states: {
    'all quantities': () => <Confirm even={27.25} />,
    'none of them even': () => <Confirm />,
  },
} satisfies GalleryEntry;
