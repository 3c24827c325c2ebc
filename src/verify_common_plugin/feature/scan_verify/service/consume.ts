import { callServer, ServiceError } from '@/qel_net_plugin';

/** As `callServer`, for what uses something up: without the server's own answer nobody knows whether it has. */
export const consume: typeof callServer = (path, params, read) =>
  callServer(path, params, read).catch((error: ServiceError) => {
    if (error.code !== null) throw error;
    throw new ServiceError({ message: `${error.message}（是否已核销，以核销记录为准）` });
  });
