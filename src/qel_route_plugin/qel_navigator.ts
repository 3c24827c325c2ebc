import { type Anchor, type PageArguments, pageContainer } from '@/toolkit/page_container';

/** The host reads in "exts" how to open the page; the rest is the page's own. The caller's map is marked itself. */
function marked(args: PageArguments, isPresent: boolean) {
  args.exts = { is_present: isPresent };
  return args;
}

/**
 * Opens and closes pages of the container by their route names, ours and the host's.
 * What a page opens as a part of itself, or hands live objects, goes through `openPage` of the page container.
 */
export const QelNavigator = {
  /** Resolves with the page's result when it closes; null when it has none. `isPresent`: the host shows it modally. */
  push(route: string, args: PageArguments | null = {}, isPresent = false): Promise<unknown> {
    return pageContainer.push(route, marked(args ?? {}, isPresent));
  },

  /** Opens a page in place of the anchor's; without an anchor in place of the one on top. */
  pushReplacement(route: string, args: PageArguments = {}, anchor: Anchor = null): Promise<unknown> {
    return pageContainer.pushReplacement(route, marked(args, false), anchor);
  },

  /** Closes the page on top. A page that closes itself uses `closePage`, which never hits another one. */
  pop(result: PageArguments | null = null) {
    pageContainer.pop(result);
  },

  /** Closes what stands above the nearest page of that route. False, and nothing closes, when there is none. */
  popUntil: (route: string) => pageContainer.popUntil(route),
};
