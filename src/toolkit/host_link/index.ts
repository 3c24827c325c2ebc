export { type EventChannel, eventChannel, type HostChannel, hostChannel, takes } from './channel';
export {
  connectHost,
  HostError,
  type HostTransport,
  hostTransport,
  invoke,
  listenToHost,
  onHostCall,
} from './host';
export { readJson, writeJson } from './json';
