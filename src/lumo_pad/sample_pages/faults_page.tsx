/*
 * Offers a button for each of three kinds of failure: while rendering, in an event handler and in
 * a promise. Only the first happens inside the ViewBoundary; the other two are thrown outside
 * rendering, where a boundary doesn't catch them.
 */
import { useState } from 'preact/compat';
import type { PageBuilder } from '@/toolkit/page_container';
import { ViewBoundary } from '@/toolkit/view_boundary';
import style from './sample_pages.module.css';

class FaultySampleError extends Error {}

/**
 * The return type never lets a call stand where an element is expected, as in Price.
 */
const fail = (where: string): never => {
  throw new FaultySampleError(where);
};

const Price = ({ broken }: { broken: boolean }) => (broken ? fail('view') : <p>¥9.90</p>);

/** Fails in each way there is, and goes on. */
function Faults() {
  const [broken, setBroken] = useState(false);
  const [taps, setTaps] = useState(0);
  return (
    <main className={style.page}>
      <h1>故障</h1>
      <ViewBoundary>
        <Price broken={broken} />
      </ViewBoundary>
      <button type="button" onClick={() => setBroken(!broken)}>
        价格出错
      </button>
      <button
        type="button"
        onClick={() => {
          // Set before the throw, so the number goes up although the handler fails.
          setTaps(taps + 1);
          fail('event handler');
        }}
      >
        点击出错（{taps}）
      </button>
      <button type="button" onClick={() => void Promise.resolve().then(() => fail('promise'))}>
        稍后出错
      </button>
    </main>
  );
}

export const faultsPage: PageBuilder = () => <Faults />;
