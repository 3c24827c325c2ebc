import { HostError, hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

const line = takes<{ tag: string; message: string }>().gives(any);
const channel = hostChannel('retail_log_channel', { info: line, error: line });

function write(level: 'info' | 'error', tag: string, message: string) {
  invoke(channel, level, { tag, message }).catch((error) => {
    // Without a host there is no log to write to, and nobody to tell.
    if (!(error instanceof HostError && error.code === 'no_host')) throw error;
  });
}

/** Lines for the host's log. Nobody waits for them. */
export const RetailLogChannel = {
  info: (tag: string, message: string) => write('info', tag, message),
  error: (tag: string, message: string) => write('error', tag, message),
};
