import type { Twin } from '../host/twin';

const files = import.meta.glob(['./*.ts', '!./index.ts', '!./*.test.ts'], {
  eager: true,
  import: 'default',
}) as Record<string, Twin>;
const twins = new Map<string, Twin>();

for (const [file, twin] of Object.entries(files)) {
  if (twins.has(twin.channel)) throw new Error(`${file} answers "${twin.channel}", as another file does.`);
  twins.set(twin.channel, twin);
}

/** The counter's side of a channel, or undefined when the host has no such channel. */
export const twinOf = (channel: string) => twins.get(channel) ?? twins.get(channel.replace(/_\d+$/, ''));
