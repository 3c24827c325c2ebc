export { KQInputView } from './kq_input_view';
