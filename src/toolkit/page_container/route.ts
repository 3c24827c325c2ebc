import type { ReactNode } from 'preact/compat';

/** What the opener of a page hands over. The host sends plain JSON; our own pages may also pass live objects. */
export type PageArguments = Record<string, unknown>;

/** Makes a page for its route name, the opener's arguments and the host's id for this opening. */
export type PageBuilder = (name: string, args: PageArguments | null, instanceId: string | null) => ReactNode;

/** Route names to pages, in the order in which the host is told of them. */
export type RouteTable = Readonly<Record<string, PageBuilder>>;
