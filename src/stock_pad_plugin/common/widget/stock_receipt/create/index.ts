export { BasicImgUploadItem } from './basic_img_upload_item';
export { BasicInputItem, BasicItem } from './basic_item';
export { BasicRadioItem, type RadioItem } from './basic_radio_item';
export { BasicTimeItem } from './basic_time_item';
export { StockReceiptCreate } from './stock_receipt_create';
export type { ChangeDetail, StockReceiptCreateState } from './stock_receipt_create_state';
