/*
 * Draws a labelled section for each camera view that the host reports, at the view's own position
 * and size. A view whose code is null stays an empty frame without bars or caption.
 */
import { type CameraView, cameraViews } from '../host/camera';
import { useShown } from '../host/shown';
import style from './cameras.module.css';

/** What the tablet's camera sees, behind the app. */
export const Cameras = () => useShown(cameraViews).map((view) => <Camera key={view.id} view={view} />);

const Camera = ({ view: { left, top, width, height, code } }: { view: CameraView }) => (
  <section className={style.camera} style={{ left, top, width, height }} aria-label="摄像头画面">
    {code !== null && (
      <figure className={style.label}>
        <div className={style.bars} />
        <figcaption>{code}</figcaption>
      </figure>
    )}
  </section>
);
