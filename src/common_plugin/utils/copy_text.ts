import { KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/** Puts a text on the clipboard, and tells the user whether it is there; `done` is what it says when it is. */
export async function copyText(anchor: Anchor, text: string, done = '已经复制到粘贴板') {
  if (await write(text)) KQToast.show(anchor, done);
  else KQToast.showError(anchor, '复制失败，请重试');
}

/** Web views without a secure address have no `navigator.clipboard`, and others may refuse it. */
const write = async (text: string) =>
  (await navigator.clipboard?.writeText(text).then(
    () => true,
    () => false,
  )) || writeByCommand(text);

/** Without a field to copy from: it would take the focus, and close the soft keyboard. */
function writeByCommand(text: string) {
  let written = false;
  const onCopy = (event: ClipboardEvent) => {
    event.preventDefault();
    event.stopImmediatePropagation();
    event.clipboardData?.setData('text/plain', text);
    written = !!event.clipboardData;
  };
  document.addEventListener('copy', onCopy, true);
  const done = document.execCommand('copy');
  document.removeEventListener('copy', onCopy, true);
  return done && written;
}
