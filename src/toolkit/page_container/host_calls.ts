import { onHostCall } from '@/toolkit/host_link';
import { any, record, text } from '@/toolkit/model';
import { type AppState, appLifecycle } from './app_lifecycle';
import { pageContainer } from './page_container';

const channel = 'page_container';

/** Takes up what the host asks of the pages. */
export function answerHost() {
  onHostCall(channel, 'open', (call) => {
    const { name, args, instanceId } = record(any).required.read(call, `${channel}/open`);
    return pageContainer.openForHost(
      text.required.read(name, 'name'),
      record(any).read(args, 'args'),
      text.read(instanceId, 'instanceId'),
    );
  });
  onHostCall(channel, 'back', () => pageContainer.back());
  onHostCall(channel, 'lifecycle', (state) => {
    if (state !== 'resumed' && state !== 'inactive') {
      throw new TypeError(`${channel}/lifecycle: expected "resumed" or "inactive", got ${String(state)}`);
    }
    appLifecycle.tell(state satisfies AppState);
    return null;
  });
}
