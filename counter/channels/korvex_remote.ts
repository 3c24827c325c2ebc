/*
 * Passes the app's calls for remote assistance on to the host's engine, and answers the simple
 * ones itself.
 */
import { HostError, writeJson } from '@/toolkit/host_link';
import {
  answerClient,
  clientList,
  isEngineReady,
  openEngine,
  startEngine,
  stopEngine,
} from '../host/remote_engine';
import { twin } from '../host/twin';

const options = ['enable-keyboard', 'enable-file-transfer'];

export default twin('korvex_remote', {
  init: openEngine,
  main_set_option({ key }) {
    // A known option is accepted without being stored; just an unknown key has an effect.
    if (!options.includes(key)) throw new HostError('unknown_option', '不支持的设置');
  },
  main_start_service: startEngine,
  main_stop_service: stopEngine,
  main_get_my_id: () => '123456789',
  // The answer is JSON text, not an object: `{"status_num":1}` once the engine is ready.
  main_get_connect_status: () => writeJson({ status_num: isEngineReady() ? 1 : 0 }),
  cm_get_clients_state: clientList,
  cm_login_res: ({ connId, res }) => answerClient(connId, res),
});
