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

export const photos = Object.entries(album).map(([name, title]) => ({
  title,
  file: `/device_file/storage/emulated/0/DCIM/Camera/${name}.svg`,
}));

/** What stands for uploading a picture: its address on a server. */
export const upload = (file: string) => new URL(file, globalThis.location?.href ?? 'http://localhost').href;

export const photoUpload = setting({
  name: 'photoUpload',
  domain: '设备',
  title: '图片能上传',
  initial: true,
});
