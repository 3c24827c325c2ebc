/*
 * Opens a popup with one page for each photo. Images keeps the page that is shown and the number
 * of quarter turns of each photo, and the button in the bar turns only the shown one. Photo gets
 * its count and works out its own size and place from the element around it, so it can be removed
 * and made again without losing its turn.
 */
import { useEffect, useState } from 'preact/compat';
import { parsePhotoUrl } from '@/common_plugin/utils/photo_url';
import { DragScaleContainer } from '@/common_plugin/widget/ui_kits/vantu_drag_scale/core/drag_scale_container';
import {
  KQCupertinoPageScaffold,
  KQIcons,
  KQNavigationBar,
  showModalPopup,
  TabBarView,
  TabController,
} from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import style from './image_detail_page.module.css';

const size = { width: 768, height: 560 };

/** Who zooms in wants to read the delivery note. */
const unreduced = { width: 0, height: 0 };

/** The photos of an order's papers, one a page, to swipe, zoom and turn. */
export const ImageDetailPage = {
  showModalPopup: (anchor: Anchor, images: readonly string[] | null) =>
    showModalPopup(anchor, () => <Images images={images ?? []} />, size),
};

function Images({ images }: { images: readonly string[] }) {
  const [tabs] = useState(() => new TabController(images.length));
  const [index, setIndex] = useState(0);
  const [turns, setTurns] = useState<readonly number[]>(images.map(() => 0));
  useEffect(() => tabs.addListener(() => setIndex(tabs.index)), [tabs]);
  // Counts go on past four: five turns give 450 degrees. For the size only odd or even matters.
  const turn = () => setTurns(turns.map((count, at) => (at === index ? count + 1 : count)));
  return (
    <KQCupertinoPageScaffold
      navigationBar={
        <KQNavigationBar
          title={`图片（${index + 1}/${images.length}）`}
          hasClose
          trailingItems={[{ text: '旋转', icon: KQIcons.rotate, onPressed: turn }]}
        />
      }
    >
      <TabBarView controller={tabs}>
        {images.map((image, at) => (
          <DragScaleContainer key={image}>
            <Photo src={parsePhotoUrl(image, unreduced)} turns={turns[at] ?? 0} />
          </DragScaleContainer>
        ))}
      </TabBarView>
    </KQCupertinoPageScaffold>
  );
}

/** Fills its frame. On its side it is as wide as the frame is high: else its ends would lie outside. */
function Photo({ src, turns }: { src: string; turns: number }) {
  // State rather than a plain ref, because the frame can be measured only once the image is in it:
  // setting it causes the second draw, with real sizes in place of 0.
  const [photo, setPhoto] = useState<HTMLImageElement | null>(null);
  const { clientWidth: width = 0, clientHeight: height = 0 } = photo?.parentElement ?? {};
  // In a frame of 768 by 500 the photo is laid out 500 wide and 768 high, at left 134 and top
  // -134. Its centre is then that of the frame, and the turn about it makes the photo fill the
  // frame exactly.
  const onItsSide = {
    width: height,
    height: width,
    left: (width - height) / 2,
    top: (height - width) / 2,
  };
  const transform = `rotate(${turns * 90}deg)`;
  return (
    <img
      ref={setPhoto}
      className={style.photo}
      style={{ transform, ...(turns % 2 === 1 && onItsSide) }}
      src={src}
      alt=""
    />
  );
}
