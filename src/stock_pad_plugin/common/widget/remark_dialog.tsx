/*
 * Opens a small popup with one text field and resolves with what was written. The text lives in a
 * controller inside the popup until the clerk confirms, so the caller's remark stays untouched
 * while he types.
 */
import { useState } from 'preact/compat';
import { CupertinoTextField, KQNavigationBar, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import { FocusNode, useTextEditingController } from '@/toolkit/text';
import style from './remark_dialog.module.css';

interface Options {
  remark: string | null;
  placeholder: string;
}

export const RemarkDialog = {
  /** Lets the clerk write a remark of up to 100 characters; null when he leaves it as it was. */
  show: (anchor: Anchor, options: Options) =>
    showModalPopup<string>(anchor, (popup) => <RemarkDialogWidget popup={popup} {...options} />, {
      dismissible: 'back',
      width: 375,
      height: 300,
    }),
};

function RemarkDialogWidget({ remark, placeholder, popup }: Options & { popup: Layer<string> }) {
  // The controller starts with the present remark; null becomes an empty field.
  const controller = useTextEditingController(remark ?? '');
  // The initializer runs once, on the first render, so the field asks for focus when the popup
  // opens and not again on later renders.
  const [focusNode] = useState(() => {
    const node = new FocusNode();
    node.requestFocus();
    return node;
  });
  // "取消" closes without a value, "完成" with the text as it stands, even if unchanged or empty. A
  // caller must therefore tell an empty string, which clears the remark, from null, which keeps
  // it.
  return (
    <div className={style.dialog}>
      <KQNavigationBar
        isBig={false}
        title="备注"
        heroTag="remark"
        backgroundColor="var(--kq-fill)"
        leadingItems={[{ text: '取消', onPressed: () => popup.close() }]}
        trailingItems={[{ text: '完成', onPressed: () => popup.close(controller.text) }]}
      />
      <CupertinoTextField
        className={style.text}
        controller={controller}
        focusNode={focusNode}
        placeholder={placeholder}
        textAlignVertical="top"
        maxLines={null}
        maxLength={100}
      />
    </div>
  );
}
