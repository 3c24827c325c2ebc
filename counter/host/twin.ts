/** The argument map of a call, as the app sent it. */
// biome-ignore lint/suspicious/noExplicitAny: what the app sends is checked by nobody before the twin reads it
export type Args = any;

/** What the counter answers on one channel of the host: a method's reply, at once or later. */
export interface Twin {
  readonly channel: string;
  readonly methods: Readonly<Record<string, (args: Args, channel: string) => unknown>>;
}

/**
 * Declares the counter's side of a host channel. One file a channel in `counter/channels/`, as its default export:
 *
 *     export default twin('retail_scanner_channel', {
 *       supportTikTokVerify: () => true,
 *       playVoiceError: () => beep(220),
 *     });
 *
 * What a method returns is the reply, undefined is sent as null; a `HostError` that it throws reaches the app as
 * it stands. A method that is not in the table is refused as not implemented. The twin also answers on the channels
 * that end in its name and a number, "…_7", and gets the whole name as a second argument.
 */
export const twin = (channel: string, methods: Twin['methods']): Twin => ({ channel, methods });
