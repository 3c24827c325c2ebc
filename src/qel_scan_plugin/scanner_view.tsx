/*
 * Draws the scanner's area, hint and optional cancel button, and ties the host's camera to the
 * root element while the view is mounted. useCamera creates a CameraPlatformView for that element
 * and turns its reports into state: whether the picture is shown, whether it is scanning, and the
 * text of a refusal. Codes go out through callback, and the controller for pausing and resuming
 * through onCreated.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';
import { HostError } from '@/toolkit/host_link';
import { useLatest } from '@/toolkit/use_latest';
import { CameraPlatformView } from './platform/camera_platform_view';
import style from './scanner_view.module.css';

export interface ScanController {
  pauseScan(): void;
  resumeScan(): void;
}

export type ScanResultSource = 'camera' | 'input';

export interface ScannerViewProps {
  scanHint: string;
  /** Gets every code, also the same one again: the scanner never pauses by itself. */
  callback: (code: string, source: ScanResultSource) => void;
  /** Hands over what pauses and resumes the scanner, once the camera is there. */
  onCreated?: (controller: ScanController) => void;
  showCancel?: boolean;
  onCancel?: () => void;
}

/**
 * The host's camera, as large as the page leaves it room, and the codes that it sees:
 *
 *     <ScannerView scanHint="扫一扫" callback={(code) => dispatch(ScanAction.scanned(code))} />
 */
export function ScannerView(props: ScannerViewProps) {
  const view = useRef<HTMLDivElement>(null);
  const { picture, isScanning, refusal, retry } = useCamera(view, props);
  return (
    <div ref={view} className={style.scanner} data-picture={picture}>
      <div className={style.area}>
        {refusal === null ? (
          <div className={style.way} data-paused={!isScanning || undefined}>
            <div className={style.line} />
          </div>
        ) : (
          <Refusal text={refusal} onRetry={retry} />
        )}
      </div>
      <div className={style.foot}>
        <p>{props.scanHint}</p>
        {props.showCancel && <Button title="取消扫码" onPress={() => props.onCancel?.()} />}
      </div>
    </div>
  );
}

const Button = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <button type="button" className={style.button} {...usePress(onPress)}>
    {title}
  </button>
);

const Refusal = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <div className={style.refusal} role="alert">
    <strong>无法打开摄像头</strong>
    <p>{text}</p>
    <Button title="重试" onPress={onRetry} />
  </div>
);

function useCamera(view: RefObject<HTMLElement | null>, props: ScannerViewProps) {
  const [picture, setPicture] = useState<'shown' | undefined>();
  const [isScanning, setIsScanning] = useState(true);
  const [refusal, setRefusal] = useState<string | null>(null);
  const [attempt, setAttempt] = useState(0);
  // The camera outlives many renders, so its reports look up the callbacks here. With props among
  // the effect's dependencies, a new callback function would tear the camera down and create
  // another.
  const latest = useLatest(props);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt asks for the camera anew
  useLayoutEffect(() => {
    const camera = new CameraPlatformView(view.current as HTMLElement, {
      onCreated() {
        setPicture('shown');
        latest.current.onCreated?.(controller);
        // A created camera is told to scan from here; the command itself goes to the host 200 ms
        // later, unless a pause or removal comes first.
        controller.resumeScan();
      },
      onRefused: (error) => setRefusal(HostError.of(error).message),
      onCode: (code) => latest.current.callback(code, 'camera'),
      onLeaving: () => setPicture(undefined),
    });
    // Declared after the camera that uses it in onCreated, which works because that report comes
    // only after the camera has awaited the page's entrance.
    const controller: ScanController = {
      pauseScan() {
        setIsScanning(false);
        camera.pauseScan();
      },
      resumeScan() {
        setIsScanning(true);
        camera.resumeScan();
      },
    };
    return () => camera.remove();
  }, [attempt, latest, view]);

  const retry = () => {
    setRefusal(null);
    // The new number reruns the effect: going from 0 to 1 removes the refused camera and asks the
    // host for another, on the same element.
    setAttempt(attempt + 1);
  };
  return { picture, isScanning, refusal, retry };
}
