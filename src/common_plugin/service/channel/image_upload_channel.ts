import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, record } from '@/toolkit/model';

const channel = hostChannel('image_upload_channel', {
  selectPic: takes<{ maxNum: number; selectType: '0'; bizType: string | null }>().gives(record(any)),
  previewPic: takes<{ picUrlList: readonly string[]; index: number }>().gives(any),
});

export const ImageUploadChannel = {
  /**
   * Has the host's camera and album choose and upload pictures. Resolves with their addresses in the order in which
   * they were chosen, an empty text for one that could not be uploaded; with none when the clerk chose nothing.
   */
  async selectPic(maxNum: number, bizType: string | null = null): Promise<string[]> {
    const reply = await invoke(channel, 'selectPic', { maxNum, selectType: '0', bizType });
    const urls = reply?.imageUrls;
    return Array.isArray(urls) ? urls.map((url) => (typeof url === 'string' ? url : '')) : [];
  },

  /** Has the host show pictures over the whole screen, beginning with one of them. */
  async previewPic(picUrlList: readonly string[], index: number) {
    await invoke(channel, 'previewPic', { picUrlList, index });
  },
};
