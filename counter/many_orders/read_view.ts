import type { VNode } from 'preact';
import { isObject } from '@/toolkit/model';

/** Where a clerk can type, choose a date or add photos. */
export interface Field {
  isEnable?: boolean;
  isGray?: boolean;
  /** Of numbers. */
  maxValue?: number | string;
  /** Of dates: in milliseconds. */
  value?: unknown;
  /** Of photos: those that are there. */
  urls?: readonly string[];
  onChanged(entry: string | number | string[]): void;
}

type Props = Record<string, unknown>;

const isField = (props: Props) =>
  ['maxValue', 'text', 'lengthLimit', 'value', 'urls'].some((name) => name in props);

/** What a view says, without drawing it, and its fields. Of parts that have hooks it is what they were given. */
export function readView(view: unknown, fields: Field[] = []): string[] {
  if (Array.isArray(view)) return view.flatMap((part) => readView(part, fields));
  if (typeof view === 'string' || typeof view === 'number') return [String(view)];
  if (!isObject(view) || !('props' in view)) return [];
  const { type, props } = view as unknown as VNode<Props>;
  if (typeof type !== 'function') return readView(props.children, fields);
  let drawn: unknown;
  try {
    drawn = (type as (props: Props) => unknown)(props);
  } catch {
    if (props.onChanged && isField(props)) fields.push(props as unknown as Field);
    return [props.value, props.text, props.hintText].flatMap((text) => readView(text));
  }
  return readView(drawn, fields);
}
