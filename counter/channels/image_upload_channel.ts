import { HostError } from '@/toolkit/host_link';
import { photoUpload } from '../host/photos';
import { twin } from '../host/twin';
import { choosePhotos, showPhotos } from '../view/photos';

export default twin('image_upload_channel', {
  async selectPic({ maxNum }) {
    const imageUrls = await choosePhotos(maxNum);
    if (imageUrls && !photoUpload.value) throw new HostError('upload', '图片服务器没有响应，请稍后重试');
    return imageUrls && { imageUrls };
  },
  previewPic: ({ picUrlList, index }) => void showPhotos(picUrlList, index),
});
