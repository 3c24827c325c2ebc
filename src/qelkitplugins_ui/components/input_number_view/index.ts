export { type KQInputNumberType, KQInputterView } from './kq_inputter_view';
