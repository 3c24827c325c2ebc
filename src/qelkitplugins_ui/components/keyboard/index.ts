export { KeyboardInput, type KeyboardInputProps, type KeyboardInputResult } from './keyboard_input';
export {
  KQNumberInputOverlay,
  type NumberInputListener,
  type NumberInputOptions,
} from './kq_number_input_overlay';
