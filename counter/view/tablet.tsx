/*
 * Shows the app in an iframe inside a drawn tablet, with the cameras, the welcome page and the
 * host's own pages around it in the same scaled box. The box follows the size of its stage.
 */
import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { connectFrame, FRAME } from '../host/app_frame';
import { openAddressed } from '../host/pages';
import { Cameras } from './cameras';
import { NativePages } from './native_pages';
import { NativeToast } from './native_toast';
import style from './tablet.module.css';
import { Welcome } from './welcome';

const BEZEL = 8;
const WIDTH = 1280 + 2 * BEZEL;
const HEIGHT = 800 + 2 * BEZEL;

/** The tablet with the app in it, as large as the window allows. */
export function Tablet() {
  const [stage, scale] = useScale();
  return (
    <div ref={stage} className={style.stage}>
      <div className={style.tablet} style={{ transform: `scale(${scale})` }}>
        <div className={style.screen}>
          <Cameras />
          <iframe
            name={FRAME}
            title="平板"
            src="./src/lumo_pad/index.html"
            onLoad={(event) => {
              // Runs on each load of the frame, reloads included: the fresh window is connected
              // before the addressed page is opened.
              connectFrame(event.currentTarget);
              void openAddressed();
            }}
          />
          <Welcome />
        </div>
        <NativePages />
        <NativeToast />
      </div>
    </div>
  );
}

function useScale() {
  const stage = useRef<HTMLDivElement>(null);
  const [scale, setScale] = useState(1);
  useLayoutEffect(() => {
    const element = stage.current as HTMLDivElement;
    // The tighter side decides, and nothing grows beyond 1: a stage of 1000 by 600 gives min(1,
    // 1000 / 1296, 600 / 816), about 0.74.
    const resize = () => setScale(Math.min(1, element.clientWidth / WIDTH, element.clientHeight / HEIGHT));
    const observer = new ResizeObserver(resize);
    observer.observe(element);
    resize();
    return () => observer.disconnect();
  }, []);
  return [stage, scale] as const;
}
