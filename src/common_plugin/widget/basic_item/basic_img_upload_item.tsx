import { ImageUploadView } from '@/common_plugin/widget/ui_kits/image_upload_view/image_upload_view';
import { BasicRow } from './basic_item';
import style from './basic_item.module.css';

interface Props {
  title: string;
  /** What pictures are wanted; stands below them. */
  content?: string;
  attachmentPhotos: readonly string[] | null;
  maxCount?: number;
  /** Told all pictures after each change. */
  onChanged: (photos: string[]) => void;
}

/** A row with pictures to add, look at, sort and delete. */
export const BasicImgUploadItem = ({ title, content, attachmentPhotos, maxCount = 5, onChanged }: Props) => (
  <BasicRow title={title}>
    <div className={style.pictures}>
      <ImageUploadView urls={attachmentPhotos ?? []} maxNum={maxCount} tips={content} onChanged={onChanged} />
    </div>
  </BasicRow>
);
