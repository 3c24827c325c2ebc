import { HostError } from '@/toolkit/host_link';
import { callApp } from './app_link';
import { lifecycle } from './hardware';
import { setting } from './settings';
import { Shown } from './shown';

export const backCamera = setting({ name: 'backCamera', domain: '设备', title: '后置摄像头', initial: true });

/** A camera's picture behind the app, where the app has left a hole in its page. */
export interface CameraView {
  id: number;
  left: number;
  top: number;
  width: number;
  height: number;
  /** Whether it looks for codes. */
  scanning: boolean;
  /** What is held in front of it. */
  code: string | null;
}

export const SCANNER_VIEW = 'com.korvex.mobile.plugin.qel_scan_plugin/scannerview';
export const cameraViews = new Shown<readonly CameraView[]>([]);

export function createCamera(view: CameraView) {
  if (!backCamera.value) throw new HostError('no_camera', '此设备没有可用的摄像头，请改用扫码枪');
  cameraViews.value = [...cameraViews.value, view];
}

export function changeCamera(id: number, change: Partial<CameraView>) {
  cameraViews.value = cameraViews.value.map((view) => (view.id === id ? { ...view, ...change } : view));
}

export function removeCamera(id: number) {
  cameraViews.value = cameraViews.value.filter((view) => view.id !== id);
}

const hostPages = new Set<(code: string) => void>();

/** Has a page of the host look through the camera, until the returned function is called. */
export function lookForHost(onCode: (code: string) => void) {
  hostPages.add(onCode);
  return () => void hostPages.delete(onCode);
}

/** Puts a code in front of the camera; false when none is looking for codes. In the background the camera is off. */
export function showToCamera(code: string): boolean {
  if (lifecycle.value === 'inactive') return false;
  const hostPage = [...hostPages].pop();
  if (hostPage) {
    hostPage(code);
    return true;
  }
  const looking = cameraViews.value.filter((view) => view.scanning);
  for (const { id } of looking) {
    changeCamera(id, { code });
    void callApp(`${SCANNER_VIEW}_${id}`, 'onDecode', code);
  }
  return looking.length > 0;
}
