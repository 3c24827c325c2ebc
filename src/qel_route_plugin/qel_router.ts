import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';
import type { RouteTable } from '@/toolkit/page_container';

const channel = hostChannel('qel_route_plugin', {
  GET_TAVIK_ROUTER_NAMES: takes<{ names: string[] }>().gives(any),
});

export const QelRouter = {
  /** Tells the host which pages it can open here. Its answer says nothing that matters. */
  register(routes: RouteTable) {
    invoke(channel, 'GET_TAVIK_ROUTER_NAMES', { names: Object.keys(routes) }).catch((error) =>
      console.warn('The host did not take the names of the pages, so it may not open them:', error),
    );
  },
};
