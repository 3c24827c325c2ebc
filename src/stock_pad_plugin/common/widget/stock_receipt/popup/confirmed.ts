import { DialogButtonStyle, KQDialog } from '@/qelkitplugins_ui';

/** Asks the clerk, and answers whether he has pressed the button with this title. */
export async function confirmed(question: string, button: string): Promise<boolean> {
  let isConfirmed = false;
  await KQDialog.showNormalDialog(question, null, [
    { title: '取消' },
    {
      title: button,
      style: DialogButtonStyle.main,
      onPressed: () => {
        isConfirmed = true;
      },
    },
  ]);
  return isConfirmed;
}
