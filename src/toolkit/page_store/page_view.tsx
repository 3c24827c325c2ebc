import { useState } from 'preact/compat';
import { FailedPage, type PageArguments, type PageBuilder } from '@/toolkit/page_container';
import { ViewBoundary } from '../view_boundary';
import type { AnyPage, Opening } from './component';
import { MountedComponent } from './mounted_component';
import { MountedView } from './mounted_view';
import { PageStore } from './page_store';

interface PageViewProps {
  page: AnyPage;
  args?: PageArguments | null;
  name?: string;
  instanceId?: string | null;
}

/** The builder of a page, for the route table: `'//staff/daily_report': pageOf(DailyReportPage)`. */
export const pageOf =
  (page: AnyPage): PageBuilder =>
  (name, args, instanceId) => <PageView page={page} name={name} args={args} instanceId={instanceId} />;

/**
 * A page with a store of its own, also as a part of another view. The store lives as long as the view; new arguments
 * do not touch it, another page in its place starts afresh.
 */
export function PageView({ page, args, name = '', instanceId = null }: PageViewProps) {
  return (
    <ViewBoundary key={page.id} fallback={<FailedPage />}>
      <OpenPage page={page} opening={{ args: args ?? {}, name, instanceId }} />
    </ViewBoundary>
  );
}

function OpenPage({ page, opening }: { page: AnyPage; opening: Opening }) {
  const [store] = useState(() => new PageStore(page, page.definition.initState(opening)));
  return <MountedView make={() => new MountedComponent(store, page)} />;
}
