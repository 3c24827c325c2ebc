/*
 * Registers the handlers for the host's calls on one channel and checks what they are given before
 * it reaches pageContainer or appLifecycle. A request to open passes through readRequest and
 * readModal, which turn unknown values into typed ones.
 */
import { onHostCall } from '@/toolkit/host_link';
import { any, bool, isObject, record, text } from '@/toolkit/model';
import { appLifecycle } from './app_lifecycle';
import type { PageModal } from './open_page';
import { pageContainer } from './page_container';

const CHANNEL = 'page_container';

/** Takes up what the host asks of the pages. */
export function answerHost() {
  onHostCall(CHANNEL, 'open', (args) => pageContainer.openForHost(readRequest(args)));
  onHostCall(CHANNEL, 'close', (args) => pageContainer.closeForHost(isObject(args) ? args.result : null));
  onHostCall(CHANNEL, 'back', () => pageContainer.back());
  onHostCall(CHANNEL, 'lifecycle', (state) => {
    // The value comes from outside the program, where the type `AppState` guarantees nothing.
    if (state !== 'resumed' && state !== 'inactive') {
      throw new TypeError(`${CHANNEL}/lifecycle: expected "resumed" or "inactive", got ${String(state)}`);
    }
    appLifecycle.tell(state);
    return null;
  });
}

function readRequest(request: unknown) {
  const { name, args, instanceId, modal } = record(any).required.read(request, `${CHANNEL}/open`);
  return {
    name: text.required.read(name, 'name'),
    args: record(any).read(args, 'args'),
    instanceId: text.read(instanceId, 'instanceId'),
    modal: readModal(record(any).read(modal, 'modal')),
  };
}

/**
 * A side other than `right` becomes null instead of an error: `{ side: 'left', outsideClose: false
 * }` gives `{ side: null, outsideClose: false }`.
 */
const readModal = (modal: Record<string, unknown> | null): PageModal | null =>
  modal && {
    side: modal.side === 'right' ? 'right' : null,
    outsideClose: bool.or(true).read(modal.outsideClose, 'outsideClose'),
  };
