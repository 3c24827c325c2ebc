import type { ReactNode } from 'preact/compat';
import { KQCupertinoAlertDialog, KQCupertinoDialogAction, showModal } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/**
 * Shows a text, or other content, above one or two buttons, and answers with the text of the tapped one:
 *
 *     if ((await showAlert(anchor, '确定放弃编辑吗？', ['取消', '确定'])) === '确定') closePage(anchor);
 *
 * The last button is the one that goes on. Null when the system's back or the closing of the page ended it.
 */
export const showAlert = <const Button extends string>(
  anchor: Anchor,
  content: ReactNode,
  buttons: readonly [Button, Button?],
): Promise<Button | null> =>
  showModal<Button>(
    anchor,
    {
      from: 'front',
      duration: 100,
      barrierColor: 'rgba(0, 0, 0, 0.2)',
      dismissible: 'back',
      role: 'alertdialog',
      label: typeof content === 'string' ? content : undefined,
    },
    (dialog) => (
      <KQCupertinoAlertDialog
        wide={typeof content !== 'string'}
        content={<div style={{ color: 'var(--kq-text)', fontSize: 16 }}>{content}</div>}
        actions={buttons.map((button, index) => {
          const Action = KQCupertinoDialogAction[index === buttons.length - 1 ? 'major' : 'minor'];
          return (
            <Action key={button} onPressed={() => dialog.close(button)}>
              {button}
            </Action>
          );
        })}
      />
    ),
  );
