/** A port to a host that answers every request with this text. */
export function hostPort(answer: string): MessagePort {
  const { port1, port2 } = new MessageChannel();
  const host = new Worker(new URL('./host.ts', import.meta.url), { type: 'module' });
  host.postMessage(answer, [port1]);
  return port2;
}
