export { answerOf } from './answer_of';
export { type EventChannel, eventChannel, hostChannel, takes } from './channel';
export {
  connectHost,
  type HostTransport,
  hostTransport,
  invoke,
  listenToHost,
  onHostCall,
} from './host';
export { HostError } from './host_error';
export { readJson, writeJson } from './json';
export { notImplemented, PortLink, type PortMessage } from './port_link';
export { waitForHost } from './port_transport';
export { keepSecret, lastFour, withoutNumbers, withoutSecrets } from './secrets';
