export { RemoteAssistChannel } from './remote_assist_channel';
export { serverModel } from './server_model';
export type { ServerState as RemoteState } from './server_state';
