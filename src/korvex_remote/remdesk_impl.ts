import { jsonText } from '@/common_plugin/service/channel/json_text';
import { eventChannel, hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, int, list, model, modelOf, text } from '@/toolkit/model';

/** What this system may change of the engine: remote input, and the transfer of files. */
type EngineOption = 'enable-keyboard' | 'enable-file-transfer';

const ConnectStatus = model('ConnectStatus', { status_num: int.required });

const channel = hostChannel('korvex_remote', {
  init: takes().gives(any),
  main_set_option: takes<{ key: EngineOption; value: '' | 'N' }>().gives(any),
  main_start_service: takes().gives(any),
  main_stop_service: takes().gives(any),
  main_get_my_id: takes().gives(text.or('')),
  main_get_connect_status: takes().gives(jsonText(modelOf(() => ConnectStatus).required)),
  /** As they come: each is read by itself. */
  cm_get_clients_state: takes().gives(jsonText(list(any).required)),
  cm_login_res: takes<{ connId: number; res: boolean }>().gives(any),
});

/** The engine that shows the tablet to others and lets them control it. It runs on the Android side. */
export const RemdeskImpl = {
  /** Opens the engine; a second time it does nothing. */
  init: () => invoke(channel, 'init', null),
  /** "N" is off, an empty text is on. */
  mainSetOption: (key: EngineOption, value: '' | 'N') => invoke(channel, 'main_set_option', { key, value }),
  mainStartService: () => invoke(channel, 'main_start_service', null),
  mainStopService: () => invoke(channel, 'main_stop_service', null),
  /** By this id the support staff find the tablet. */
  mainGetMyId: () => invoke(channel, 'main_get_my_id', null),
  /** 0 until it is ready. */
  mainGetConnectStatus: async () => (await invoke(channel, 'main_get_connect_status', null)).status_num,
  cmGetClientsState: () => invoke(channel, 'cm_get_clients_state', null),
  /** Lets a client in, or turns it away. */
  cmLoginRes: (connId: number, res: boolean) => invoke(channel, 'cm_login_res', { connId, res }),
};

/** Each is a JSON text with a "name". */
export const engineEvents = eventChannel('start_global_event_stream', text.required);
