import { mayBeDone } from '@/common_plugin/service/unanswered';
import { callServer } from '@/qel_net_plugin';

/** As `callServer`, for what uses something up: without the server's own answer nobody knows whether it has. */
export const consume: typeof callServer = (path, params, read) =>
  mayBeDone(callServer(path, params, read), '是否已核销，以核销记录为准');
