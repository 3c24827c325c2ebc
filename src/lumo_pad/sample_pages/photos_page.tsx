/*
 * Keeps a list of picture paths that ImageUploadView edits, and shows the first of them large.
 * Each change brings the whole new list, which replaces the old one.
 */
import { useState } from 'preact/compat';
import { parsePhotoUrl } from '@/common_plugin/utils/photo_url';
import { ImageUploadView } from '@/common_plugin/widget/ui_kits/image_upload_view/image_upload_view';
import { DragScaleContainer } from '@/common_plugin/widget/ui_kits/vantu_drag_scale/core/drag_scale_container';
import type { PageBuilder } from '@/toolkit/page_container';
import style from './sample_pages.module.css';

const camera = '/storage/emulated/0/DCIM/Camera';

/** Pictures to add, sort and delete, and the first of them large. */
function Photos() {
  const [urls, setUrls] = useState([`${camera}/shelf.svg`]);
  const [reports, setReports] = useState(0);
  // The counter counts reports and not pictures, so one change that is reported twice shows up as
  // 2.
  const change = (next: string[]) => {
    setUrls(next);
    setReports(reports + 1);
  };
  // Without pictures the large view is left out. Its key is the path, so a new first picture gets
  // a fresh container and doesn't take over the scale of the one before.
  return (
    <main className={style.photos}>
      <h1>图片</h1>
      <ImageUploadView urls={urls} onChanged={change} maxNum={5} tips="长按可拖拽排序" />
      <p>
        修改次数：<output aria-label="修改次数">{reports}</output>
      </p>
      {urls[0] && (
        <section aria-label="大图">
          <DragScaleContainer key={urls[0]}>
            <img src={parsePhotoUrl(urls[0], { width: 0, height: 0 })} alt="第一张图片" />
          </DragScaleContainer>
        </section>
      )}
    </main>
  );
}

export const photosPage: PageBuilder = () => <Photos />;
