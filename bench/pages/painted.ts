/** Resolves when the browser has drawn the next frame, with the time since `start`. */
export const painted = (start: number) =>
  new Promise<number>((resolve) => {
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(performance.now() - start);
      port2.postMessage(null);
    });
  });

/** What a page offers to the benchmark, drawn by the app's own means or by hand. */
interface BenchPage {
  /** Takes the server's reply with the order's lines, as text. */
  open(reply: string): Promise<number>;
  /** Takes a scanned code, and resolves once the screen shows it. */
  scan(code: string): Promise<number>;
  /** Reads a server's reply that the host delivers through its port: from its arrival until it can be used. */
  read(reply: string): Promise<number>;
  /** Quantities by code, from the page's data. */
  counts(): Record<string, number>;
}

declare global {
  interface Window {
    bench: BenchPage;
    /** How long each key took from its event to the next frame. */
    keys: number[];
  }
}

export function offer(page: BenchPage) {
  window.bench = page;
  window.keys = [];
  document.addEventListener(
    'keydown',
    async (event) => window.keys.push(await painted(event.timeStamp)),
    true,
  );
}
