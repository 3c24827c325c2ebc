/*
 * Shows the app's toasts, dialogs and action sheets in the demo's own views and tells it whether
 * there is a back camera.
 */
import { backCamera } from '../host/camera';
import { showNativeToast } from '../host/native_toast';
import { twin } from '../host/twin';
import { type DialogRequest, showActionSheet, showDialog } from '../view/native_dialogs';

/**
 * The app sends a position in this list, so the order counts: 1 is a warning, and 3 falls back to
 * 'normal'.
 */
const KINDS = ['normal', 'warning', 'success'] as const;
const ALIGNMENTS = ['top', 'center'] as const;

export default twin('qelkitplugins_ui', {
  showToast: ({ message, type, alignment }) =>
    showNativeToast({
      message,
      kind: KINDS[type] ?? 'normal',
      alignment: ALIGNMENTS[alignment] ?? 'center',
    }),
  showNormalDialogView: (dialog: DialogRequest) => showDialog(dialog, false),
  showInputDialogView: (dialog: DialogRequest) => showDialog(dialog, true),
  showActionSheetView: ({ title, items }) =>
    showActionSheet(
      title,
      items.map((item: { title: string }) => item.title),
    ),
  hasBackCamera: () => backCamera.value,
});
