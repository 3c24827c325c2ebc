import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, bool, int } from '@/toolkit/model';

interface DialogButtons {
  allButtons: string[];
  mainButton: string;
  buttonLayoutDirection: 1;
}

interface NormalDialog extends DialogButtons {
  title: string | null;
  content: string | null;
  contentAlignment: 0;
  image: null;
}

interface InputDialog extends DialogButtons {
  title?: string;
  content?: string;
  contentAlignment: 0;
  placeholder?: string;
  inputText?: string;
  keyboardType: 0;
}

/** What the host draws for the kit. */
export const uiChannel = hostChannel('qelkitplugins_ui', {
  showToast: takes<{ message: string; type: number; alignment: number }>().gives(any),
  showNormalDialogView: takes<NormalDialog>().gives(any),
  showInputDialogView: takes<InputDialog>().gives(any),
  /** The index of the tapped item; a negative number when the sheet was cancelled. */
  showActionSheetView: takes<{ title: string; items: { title: string }[] }>().gives(int.or(-1)),
  hasBackCamera: takes().gives(bool.or(false)),
});

/** Whether the tablet can scan with its camera; false when the host cannot tell. */
export const hasBackCamera = () => invoke(uiChannel, 'hasBackCamera', null).catch(() => false);
