import { KQDialog, orCancel } from '@/qelkitplugins_ui';

/** Asks the clerk, and answers whether he has pressed the button with this title. */
export async function confirmed(question: string, button: string): Promise<boolean> {
  let isConfirmed = false;
  await KQDialog.showNormalDialog(
    question,
    null,
    orCancel(button, () => {
      isConfirmed = true;
    }),
  );
  return isConfirmed;
}
