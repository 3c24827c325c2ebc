export { BasicImgUploadItem } from './basic_img_upload_item';
export { BasicInputItem, BasicItem, BasicRow } from './basic_item';
export { BasicRadioItem, type RadioItem } from './basic_radio_item';
export { BasicTimeItem } from './basic_time_item';
