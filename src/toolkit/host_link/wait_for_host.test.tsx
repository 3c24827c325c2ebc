/*
 * Offers ports from several senders to `waitForHost`; each answers with its sender's name, so a
 * reply tells whose port was attached. The page must itself stand in a frame: at the top level
 * `parent` is `window`, and the offer of 'a frame of ours' would be taken.
 */
import { expect, it } from 'vitest';
import { PortLink } from './port_link';
import { waitForHost } from './port_transport';

it('takes a port from the Android host and from the page around it, and from nobody else', async () => {
  const transport = waitForHost();
  const offer = (name: string, origin: string, source: Window | null) => {
    const { port1, port2 } = new MessageChannel();
    new PortLink(port1, { answer: () => name, signal: () => {} });
    dispatchEvent(new MessageEvent('message', { data: 'host-port', origin, source, ports: [port2] }));
  };
  const answering = () => transport.call('any', 'who', null);

  // Stays open until a port is accepted, so an earlier offer wrongly taken would answer it.
  const first = answering();
  offer('another origin', 'https://other.example', parent);
  offer('a sandboxed page', 'null', parent);
  offer('a frame of ours', location.origin, window);
  offer('Android', '', null);
  expect(await first).toBe('Android');
  offer('another origin', 'https://other.example', parent);
  expect(await answering()).toBe('Android');
  offer('the counter', location.origin, parent);
  expect(await answering()).toBe('the counter');
});
