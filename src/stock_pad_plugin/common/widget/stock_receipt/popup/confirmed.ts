import { KQDialog, orCancel } from '@/qelkitplugins_ui';

/** Asks the clerk, and answers whether he has pressed the button with this title. */
export const confirmed = async (question: string, button: string): Promise<boolean> =>
  !!(await KQDialog.showNormalDialog(
    question,
    null,
    orCancel(button, () => true),
  ));
