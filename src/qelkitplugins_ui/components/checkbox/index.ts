export { KQCheckBox } from './kq_check_box';
export { KQCheckBoxV3 } from './kq_check_box_v3';
