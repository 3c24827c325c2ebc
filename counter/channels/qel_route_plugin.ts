/*
 * Hands the route names that the app sends to the host's pages.
 */
import { setAppRoutes } from '../host/pages';
import { twin } from '../host/twin';

export default twin('qel_route_plugin', {
  GET_TAVIK_ROUTER_NAMES: ({ names }) => setAppRoutes(names),
});
