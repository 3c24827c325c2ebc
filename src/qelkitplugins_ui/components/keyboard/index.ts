export {
  KQNumberInputOverlay,
  type NumberInputListener,
  type NumberInputOptions,
} from './kq_number_input_overlay';
