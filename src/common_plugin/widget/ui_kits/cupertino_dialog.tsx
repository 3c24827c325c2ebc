/*
 * Opens a modal alert that asks one fixed question and turns its result into a boolean. Each
 * action closes the dialog with its own value, and `show` waits for that value before it answers
 * its caller.
 */
import { KQCupertinoAlertDialog, KQCupertinoDialogAction, showModal } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/**
 * Used twice, as the label of the modal and as its visible content, so that both say the same.
 */
const question = '日结后将结束本次营业，确定日结吗？';

export const CupertinoDialog = {
  /** Asks whether to close the business day; only a tap on the confirming button is a yes. */
  async show(anchor: Anchor): Promise<boolean> {
    const answer = await showModal<boolean>(
      anchor,
      {
        from: 'front',
        duration: 100,
        barrierColor: 'rgba(0, 0, 0, 0.2)',
        dismissible: 'back',
        role: 'alertdialog',
        label: question,
      },
      (dialog) => (
        <KQCupertinoAlertDialog
          content={<span style={{ color: 'var(--kq-text)', fontSize: 16 }}>{question}</span>}
          actions={
            <>
              <KQCupertinoDialogAction.minor onPressed={() => dialog.close(false)} />
              <KQCupertinoDialogAction.major onPressed={() => dialog.close(true)} />
            </>
          }
        />
      ),
    );
    // The strict comparison makes every result but `true` a no, so a dialog that ends without
    // either action never confirms.
    return answer === true;
  },
};
