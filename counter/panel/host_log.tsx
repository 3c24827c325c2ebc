/*
 * Shows the host's journal, one line an entry, and keeps the list at its newest line. HostLog
 * draws a Line for each entry; one that holds a call is left to CallLine, which unfolds to
 * arguments and answer, and the others show their text.
 */
import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { withoutSecrets, writeJson } from '@/toolkit/host_link';
import { type Call, clearLog, type JournalLine, journal } from '../host/journal';
import { useShown } from '../host/shown';
import controls from '../view/controls.module.css';
import style from './host_log.module.css';
import { panelSection } from './section';

const time = (at: number) => DateFormatUtils.formatDate(at, 'HH:mm:ss');

/** Ids beyond 2^53 stand in the log with all their digits, and the demo shop's own codes, which are no secrets. */
const shown = (value: unknown) => writeJson(withoutSecrets(value)).slice(0, 5000);

/**
 * A call with a path in its arguments is listed by that path, any other by its method; args may be
 * null, hence the optional access.
 */
const textOf = ({ method, args }: Call) => (args as { path?: string } | null)?.path ?? method;

const Line = ({ line: { at, tag, text, level, call } }: { line: JournalLine }) => (
  <li data-level={call?.error ? 'error' : level}>
    <span className={style.tag}>
      {time(at)} {tag}
    </span>
    {call ? <CallLine call={call} /> : <p>{text}</p>}
  </li>
);

/** Arguments and reply are written out only when someone looks: a reply can have megabytes. */
function CallLine({ call }: { call: Call }) {
  // Follows the details element through onToggle, so the answer is mounted on unfolding and
  // removed on folding.
  const [open, setOpen] = useState(false);
  return (
    <details onToggle={(event) => setOpen(event.currentTarget.open)}>
      <summary>{textOf(call)}</summary>
      {open && <Answered call={call} />}
    </details>
  );
}

/**
 * Used as a ref, it runs when an answer is mounted. Being one constant function, it is not called
 * again on later renders, which would pull the list back while someone scrolls.
 */
const intoView = (element: Element | null) => element?.scrollIntoView({ block: 'nearest' });

const Answered = ({ call: { args, reply, error } }: { call: Call }) => (
  <dl ref={intoView}>
    <dt>参数</dt>
    <dd>{shown(args)}</dd>
    <dt>{error ? '错误' : '回复'}</dt>
    <dd>{shown(error ?? reply)}</dd>
  </dl>
);

function HostLog() {
  const lines = useShown(journal);
  const list = useRef<HTMLOListElement>(null);
  // A ref and not state, as scrolling need not render anything. It starts as true, so the list
  // opens at its end.
  const atEnd = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: follows each new line, unless one is reading above
  useLayoutEffect(() => {
    // A layout effect runs when the new line is already in the list but not yet painted, so
    // scrollHeight counts it and nothing jumps.
    if (atEnd.current && list.current) list.current.scrollTop = list.current.scrollHeight;
  }, [lines]);
  return (
    <>
      <ol
        ref={list}
        className={style.log}
        onScroll={({ currentTarget: { scrollTop, scrollHeight, clientHeight } }) => {
          // Less than 20 pixels from the bottom counts as the end: with a height of 1000 and a
          // view of 300, a scrollTop of 685 leaves 15 and follows, while 680 leaves 20 and does
          // not.
          atEnd.current = scrollHeight - scrollTop - clientHeight < 20;
        }}
      >
        {lines.map((line) => (
          <Line key={line.id} line={line} />
        ))}
      </ol>
      <button type="button" className={controls.quiet} onClick={clearLog}>
        清空
      </button>
    </>
  );
}

export default panelSection({ title: '主程序日志', order: 100, pinned: true, View: HostLog });
