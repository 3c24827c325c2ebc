export { FocusNode, hideSoftKeyboard, hidesKeyboardWhenDragged, isTyping } from './focus_node';
export { useHardwareKeys } from './hardware_keys';
export { useText, useTextBinding, useTextEditingController } from './hooks';
export { isSubmitKey } from './submit_key';
export type { TextInputFormatter } from './text_binding';
export {
  caretAt,
  TextEditingController,
  type TextEditingValue,
} from './text_editing_controller';
