import { HostError, hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

const line = takes<{ tag: string; message: string }>().gives(any);
const channel = hostChannel('retail_log_channel', { info: line, error: line });

function write(level: 'info' | 'error', tag: string, message: string) {
  invoke(channel, level, { tag, message }).catch((error) => {
    // A host without a log, or none at all: there is nothing to mend, and each line would become a crash report.
    if (!(error instanceof HostError && ['no_host', 'not_implemented'].includes(error.code))) throw error;
  });
}

/** Lines for the host's log. Nobody waits for them. */
export const RetailLogChannel = {
  info: (tag: string, message: string) => write('info', tag, message),
  error: (tag: string, message: string) => write('error', tag, message),

  /** Writes a failure down, and passes it on: `query().catch(RetailLogChannel.failed('orders', 'query: '))`. */
  failed: (tag: string, what: string) => (error: unknown) => {
    write('error', tag, `${what}${error}`);
    throw error;
  },
};
