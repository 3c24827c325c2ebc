import { PortLink, type PortMessage } from '@/toolkit/host_link';
import { answerApp } from './answer';
import { type AppLink, connectApp } from './app_link';
import { cameraViews } from './camera';
import { lifecycle } from './hardware';
import { closeNativePages } from './native_pages';
import { setAppRoutes } from './pages';

/** The app's frame has this name, for tests and for the browser's console. */
export const FRAME = 'app';

let current: PortLink | null = null;

/** The counter's end of the port. The Android host does the same once its web view has loaded the app. */
export function connectFrame(frame: HTMLIFrameElement) {
  disconnectFrame();
  const { port1, port2 } = new MessageChannel();
  const listening = new Set<string>();
  const link = new PortLink(port1, {
    answer: answerApp,
    signal: (message: PortMessage) => {
      if (message.type === 'listen') listening.add(message.channel);
      else if (message.type === 'cancel') listening.delete(message.channel);
    },
  });
  const app: AppLink = {
    call: (channel, method, args) => link.call(channel, method, args),
    send(channel, value) {
      if (!listening.has(channel)) return false;
      link.post({ type: 'event', channel, value });
      return true;
    },
  };
  current = link;
  connectApp(app);
  frame.contentWindow?.postMessage('host-port', location.origin, [port2]);
}

/** The app is about to go: what waits for it is told. */
function disconnectFrame() {
  current?.close();
  current = null;
  connectApp(null);
  setAppRoutes(null);
  closeNativePages();
  cameraViews.value = [];
  lifecycle.value = 'resumed';
}

/** Starts the app again, whatever has become of its frame; it connects as soon as it has loaded. */
export function reloadApp() {
  disconnectFrame();
  const frame = document.querySelector<HTMLIFrameElement>(`iframe[name="${FRAME}"]`);
  frame?.contentWindow?.location.replace(frame.src);
}
