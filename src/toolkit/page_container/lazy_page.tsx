/*
 * Fetches a page's code when it first opens and draws the page once the code has come. Each
 * lazyPage call makes one PageCode that the openings of its route share, so once build is set a
 * later opening starts as 'ready' and fetches nothing. A failed load leaves build unset and offers
 * a retry, which runs the same fetch again.
 */
import { type ReactNode, useCallback, useLayoutEffect, useState } from 'preact/compat';
import { keepGoing } from '@/toolkit/keep_going';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { FailedPage } from './failed_page';
import style from './lazy_page.module.css';
import { beginLoading } from './page_loading';
import type { PageBuilder } from './route';

/** The code of a page: fetched when the page first opens, at hand from then on. */
interface PageCode {
  build: PageBuilder | null;
  fetch(): Promise<unknown>;
}

/**
 * A page whose code is fetched when it first opens, for a route table:
 *
 *     '//staff/daily_report': lazyPage(async () => pageOf((await import('./daily_report_page')).DailyReportPage)),
 */
export function lazyPage(load: () => Promise<PageBuilder>): PageBuilder {
  const code: PageCode = {
    build: null,
    async fetch() {
      code.build = await load();
    },
  };
  return (...opening) => (
    <ViewBoundary fallback={<FailedPage />}>
      <LazyPage code={code} draw={(build) => build(...opening)} />
    </ViewBoundary>
  );
}

interface LazyPageProps {
  code: PageCode;
  draw(build: PageBuilder): ReactNode;
}

function LazyPage({ code, draw }: LazyPageProps) {
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>(code.build ? 'ready' : 'loading');
  const fetch = useCallback(async () => {
    setState('loading');
    try {
      await code.fetch();
      setState('ready');
    } catch (error) {
      setState('failed');
      keepGoing(() => {
        throw error;
      });
    }
  }, [code]);
  useLayoutEffect(() => {
    if (!code.build) void fetch();
  }, [code, fetch]);
  // The function from beginLoading is the effect's cleanup, so the count is given back when
  // loading ends and also when the page closes before that. Without it, whenPageStands would hold
  // its callbacks for good.
  useLayoutEffect(() => (state === 'loading' ? beginLoading() : undefined), [state]);

  if (state === 'ready' && code.build) return draw(code.build);
  if (state === 'failed') return <FailedPage text="页面没有打开，请重试" onRetry={fetch} />;
  return (
    <p className={style.loading} role="status">
      正在打开页面…
    </p>
  );
}
