import { ServiceError } from '@/qel_net_plugin';
import { DialogButtonStyle, KQDialog } from '@/qelkitplugins_ui';
import { type Anchor, layerOf, pageContainer } from '@/toolkit/page_container';

/** What a request is for. */
export interface Purpose {
  /**
   * What another request would create a second one of, such as "other out". While an earlier one may have been booked,
   * the clerk is asked first.
   */
  creates?: string | null;
  /** What it changes, such as a saved order. Once another request has changed that, an equal one is a new one. */
  changes?: string | null;
}

/**
 * A request whose end nobody knows: the server may have carried it out. Before it has failed, and for `creates` also
 * once the clerk wants another, it says nothing of what it is for.
 */
export interface OpenRequest extends Purpose {
  /** The server knows it by this number when it is sent again. */
  number: string;
  /** Asks the server how it has ended: whether it was booked, or undefined when nobody can tell. */
  findOut?: () => Promise<boolean | undefined>;
}

/** Those that one page has sent, by what was in them. */
export class OpenRequests extends Map<string, OpenRequest> {
  /** What was sent last. */
  last = '';

  /** Whether nobody knows how the last one has ended. */
  get isLastOpen() {
    return this.has(this.last);
  }

  /**
   * Forgets those that changed what has been changed again since. With its old number the server would take such a
   * request for done, and leave the later change as it is.
   */
  overtake(changes: string | null) {
    for (const [text, one] of this) if (changes !== null && one.changes === changes) this.delete(text);
  }
}

/** What a request says of the page that sends it. */
export interface Sender {
  /** Its open requests. Default: those of the page that the clerk is on. */
  openRequests?: OpenRequests | undefined;
}

let noPage = {};
const requestsOf = new WeakMap<object, OpenRequests>();

/**
 * Those of the anchor's page, also one that another has opened as a part of itself. Without an anchor it is the one
 * that the clerk is on: ask for that before anything is awaited, later the page of a phone call may be on top.
 */
export function openRequestsOf(anchor: Anchor = null): OpenRequests {
  const page = layerOf(anchor) ?? pageContainer.inUse ?? noPage;
  const requests = requestsOf.get(page) ?? new OpenRequests();
  requestsOf.set(page, requests);
  return requests;
}

/** Only for unit tests, which run without a page: the next one begins with no open requests. */
export function forgetOpenRequests() {
  noPage = {};
}

/**
 * Before something is created: fails when another request may have created one, and the clerk wants no second one.
 * `again` is the request itself, which may be open, too.
 */
export async function letPass(requests: OpenRequests, creates: string, again?: string) {
  const open = [...requests].flatMap(([text, one]) => (one.creates === creates && text !== again ? one : []));
  const ends = await Promise.all(open.map(({ findOut }) => findOut?.().catch(() => undefined)));
  const isBooked = ends.includes(true);
  if ((isBooked || ends.includes(undefined)) && !(await wantsAnother(isBooked)))
    throw new ServiceError({ message: '未提交，修改仍在本页' });
  for (const one of open) one.creates = null;
}

function wantsAnother(isBooked: boolean) {
  const title = isBooked ? '上次提交已成功' : '上次提交可能已成功';
  const content = isBooked
    ? '之后的修改不在其中。再次提交会另存一份。'
    : '上次提交没有收到回复，请先在列表中核对。再次提交可能会重复。';
  return KQDialog.showNormalDialog(title, content, [
    { title: '取消', style: DialogButtonStyle.main },
    { title: '仍要提交', onPressed: () => true },
  ]);
}
