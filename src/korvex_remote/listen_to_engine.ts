import { listenToHost, onHostCall, readJson } from '@/toolkit/host_link';
import { isObject, text } from '@/toolkit/model';
import { AndroidPermissionManager } from './android_permission_manager';
import { logged } from './logged';
import { engineEvents } from './remdesk_impl';
import { RemoteAssistChannel } from './remote_assist_channel';
import { readClient } from './server_clients';
import type { ServerModel } from './server_model';

// biome-ignore lint/suspicious/noExplicitAny: each handler reads what it needs
type Handlers = Record<string, (args: any) => unknown>;

/** Takes up what the engine tells, and what the host's service and its floating window ask for. */
export function listenToEngine(model: ServerModel) {
  const events: Handlers = {
    toast: ({ text: said }) => said && model.showToast(text.required.read(said, 'toast')),
    add_connection: ({ client }) =>
      Promise.all(readClient(readJson(client)).map((one) => model.addConnection(one))),
    on_client_remove: ({ id }) => /^\d+$/.test(id) && model.onClientRemove(Number(id)),
  };
  listenToHost(engineEvents, (event) =>
    run('event', () => {
      const read = readJson(event);
      return isObject(read) && events[String(read.name)]?.(read);
    }),
  );

  takeUp('mChannel', null, {
    start_capture: () => model.updateClientState(),
    on_state_changed: ({ name, value }) => model.changeStatue(name, value === 'true'),
    on_android_permission_result: ({ type, result }) => AndroidPermissionManager.complete(type, result),
    on_media_projection_canceled() {
      void RemoteAssistChannel.hideFloating();
      return model.stopService();
    },
    stop_service(isTold) {
      if (isTold !== true) void RemoteAssistChannel.syncClientDisconnect(true);
      if (model.state.serviceRunning) void RemoteAssistChannel.hideFloating();
      model.stop();
    },
  });
  takeUp('remote_channel', true, {
    onResume: () => model.onAppResumed(),
    onFloatingStop: () => model.stop(),
  });
}

/** The host doesn't wait until it is done. */
function takeUp(channel: string, answer: true | null, methods: Handlers) {
  for (const [method, handle] of Object.entries(methods))
    onHostCall(channel, method, (args) => {
      void run(method, () => handle(args));
      return answer;
    });
}

async function run(what: string, handle: () => unknown) {
  try {
    await handle();
  } catch (error) {
    logged(what)(error);
  }
}
