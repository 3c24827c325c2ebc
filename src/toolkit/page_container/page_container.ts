import { HostError, hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';
import { appLifecycle } from './app_lifecycle';
import { HostOpening } from './host_opening';
import type { Anchor } from './layer';
import { type LayerEntry, LayerStack } from './layer_stack';
import { appLayers, layerOf } from './open_layer';
import { OpenPage, type PageModal } from './open_page';
import { isDoubleTap, resultOf, swallowed } from './opening';
import { type PageObserver, PageObservers, type PageRoute } from './page_observer';
import type { PageArguments, PageBuilder, RouteTable } from './route';

const host = hostChannel('page_container', {
  open: takes<{ name: string; args: PageArguments | null }>().gives(any),
});

/** What the host asks to be opened. */
interface HostRequest {
  name: string;
  args: PageArguments | null;
  instanceId: string | null;
  modal: PageModal | null;
}

/** The pages of the app, one on top of the other, above "/". Covered pages stay mounted. */
class PageContainer {
  readonly stack = new LayerStack();
  private readonly _observers = new PageObservers();
  private _routes = new Map<string, PageBuilder>();
  private _home: OpenPage | null = null;
  private _standing: OpenPage[] = [];
  private _shown: OpenPage | undefined;
  private _opened = 0;

  constructor() {
    this.stack.subscribe(() => this._report());
    appLifecycle.subscribe((state) =>
      this._observers.tell(state === 'resumed' ? 'onForeground' : 'onBackground', this._top()),
    );
  }

  /** Takes the route table and shows its page "/", below all others. */
  start(routes: RouteTable) {
    this.stack.closeAll();
    this._routes = new Map(Object.entries(routes));
    this._home = this._open('/', null, null);
  }

  /** The page of a route; undefined when it is not ours but the host's. */
  builderOf(name: string): PageBuilder | undefined {
    return this._routes.get(name);
  }

  observe(observer: PageObserver): () => void {
    return this._observers.add(observer);
  }

  /** Opens a page, ours or the host's, and resolves with its result when it closes; null when it has none. */
  push(name: string, args: PageArguments | null = null): Promise<unknown> {
    if (isDoubleTap(this.stack, name)) return swallowed();
    return this.builderOf(name) ? resultOf(this._openNext(name, args)) : this.pushToHost(name, args);
  }

  /** Opens a page in place of the anchor's, else of the top one. That page closes without a result. */
  pushReplacement(name: string, args: PageArguments | null = null, anchor: Anchor = null): Promise<unknown> {
    if (isDoubleTap(this.stack, name)) return swallowed();
    const old = anchor ? layerOf(anchor) : this.inUse;
    const result = this.push(name, args);
    const page = this._top();
    if (old && page?.name === name) page.opening?.replace(old, page);
    old?.close();
    return result;
  }

  /** Opens a page of the host above ours. */
  pushToHost(name: string, args: PageArguments | null): Promise<unknown> {
    return this.underHost(name, () => invoke(host, 'open', { name, args }));
  }

  /** Stands below what the host shows until it has answered: scans and the system's back are then its own. */
  async underHost<Answer>(name: string, ask: () => Promise<Answer>): Promise<Answer> {
    const standsAbove = this.stack.open({ kind: 'outside', name }, () => null);
    try {
      return await ask();
    } finally {
      standsAbove.close();
    }
  }

  /** Closes the top page, also one that a page has opened as a part of itself, and hands its opener the result. */
  pop(result?: unknown) {
    this.inUse?.close(result);
  }

  /** Closes all that stands above the nearest page of that name. False, and nothing closes, when there is none. */
  popUntil(name: string): boolean {
    for (const page of [...this._standing].reverse()) {
      const inner = page.layers.standing().find((layer) => layer.covers && layer.options.name === name);
      if (!inner && page.name !== name) continue;
      for (const above of this._standing.slice(this._standing.indexOf(page) + 1).reverse()) above.close();
      page.layers.closeAll(inner);
      return true;
    }
    return false;
  }

  /** The host opens a page; resolves once nothing of it is left on the screen. */
  openForHost({ name, args, instanceId, modal }: HostRequest): Promise<unknown> {
    if (!this.builderOf(name)) {
      throw new HostError('no_page', `当前版本的应用没有此页面，请升级后再试（${name}）`);
    }
    const opening = new HostOpening();
    this._open(name, args, opening, instanceId, modal);
    return opening.answer;
  }

  /** The host closes its page on top, with all that this page has opened. False when none is open. */
  closeForHost(result: unknown): boolean {
    return this._close(this._top(), result);
  }

  /** The host tells a page that closed itself (an empty map) from one that was left with the system's back (null). */
  closeItself(page: OpenPage, result?: unknown) {
    this._close(page, result ?? (this.isOpenedByUs(page) ? undefined : {}));
  }

  /** The system's back. False when nothing was open, or when a page of the host is on top, which takes its own. */
  back(): boolean {
    const page = this._shown;
    if (!page) return false;
    return appLayers.dismissTop() || page.layers.dismissTop() || this._close(page);
  }

  /** Whether closing this page leads back to a page of ours. */
  isOpenedByUs(page: OpenPage) {
    return page !== this._home && !page.opening?.isAnsweredBy(page);
  }

  get hostIsOnTop() {
    return this.stack.standing()[0]?.options.kind === 'outside';
  }

  /** The page on top, with all that it has opened as parts of itself; "/" when no other is open. */
  get top(): PageRoute | undefined {
    return this._top();
  }

  /** The page that the clerk sees, on either level; undefined for "/". */
  get inUse(): LayerEntry | undefined {
    const page = this._top();
    return page?.layers.standing().find((layer) => layer.covers) ?? (page === this._home ? undefined : page);
  }

  private _top() {
    return this._standing[this._standing.length - 1];
  }

  private _close(page: OpenPage | undefined, result?: unknown) {
    if (!page || page === this._home) return false;
    page.close(result);
    return true;
  }

  private _openNext(name: string, args: PageArguments | null) {
    return this._open(name, args, this._top()?.opening ?? null);
  }

  private _open(
    name: string,
    args: PageArguments | null,
    opening: HostOpening | null,
    instanceId: string | null = null,
    modal: PageModal | null = null,
  ) {
    const id = instanceId ?? `${name}#${++this._opened}`;
    const build = this.builderOf(name) as PageBuilder;
    return this.stack.add(new OpenPage(this.stack, name, args, id, build, opening, modal));
  }

  /** Tells the observers what has changed. */
  private _report() {
    const [hidden, before] = [this._shown, this._standing];
    const top = this.stack.standing()[0];
    const pages = this.stack.entries().filter((entry) => entry instanceof OpenPage && !entry.closing);
    this._standing = pages as OpenPage[];
    this._shown = top instanceof OpenPage ? top : undefined;
    const [shown, standing] = [this._shown, this._standing];

    for (const page of standing) if (!before.includes(page)) this._observers.tell('onPagePush', page);
    if (hidden !== shown) this._observers.tell('onPageHide', hidden);
    for (const page of before) if (!standing.includes(page)) this._observers.tell('onPagePop', page);
    if (hidden !== shown) this._observers.tell('onPageShow', shown);
  }
}

export const pageContainer = new PageContainer();
