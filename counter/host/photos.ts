import { setting } from './settings';

/** What the tablet's album holds. */
const album = {
  tea: '绿茶',
  invoice: '送货单',
  carton: '破损的纸箱',
  shelf: '货架',
  apple: '苹果',
  member: '会员',
};

export interface Photo {
  title: string;
  /** Its address on the image server, once it has been uploaded. */
  url: string;
}

export const photos: Photo[] = Object.entries(album).map(([name, title]) => ({
  title,
  url: new URL(`/device_file/storage/emulated/0/DCIM/Camera/${name}.svg`, location.href).href,
}));

export const photoUpload = setting({ name: 'photoUpload', title: '图片能上传', initial: true });
