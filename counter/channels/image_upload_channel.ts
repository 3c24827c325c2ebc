/*
 * Has the counter's own view choose and show pictures for the app, and answers a choice with the
 * image URLs that `upload` gives for the files.
 */
import { HostError } from '@/toolkit/host_link';
import { photoUpload, upload } from '../host/photos';
import { twin } from '../host/twin';
import { choosePhotos, showPhotos } from '../view/photos';

export default twin('image_upload_channel', {
  async selectPic({ maxNum }) {
    const files = await choosePhotos(maxNum);
    // When nothing was chosen, that answer is passed on, and a failing upload raises no error.
    if (files && !photoUpload.value) throw new HostError('upload', '图片服务器没有响应，请稍后重试');
    return files && { imageUrls: files.map(upload) };
  },
  previewPic: ({ picUrlList, index }) => void showPhotos(picUrlList, index),
});
