/** The app in the tablet, as the host reaches it. */
export interface AppLink {
  /** Sends an event to the app; false when nobody in it listens to that channel. */
  send(channel: string, event: unknown): boolean;
  /** Calls a method that the app takes up; rejects with a `HostError`. */
  call(channel: string, method: string, args: unknown): Promise<unknown>;
}

let link: AppLink | null = null;

export const connectApp = (next: AppLink | null) => {
  link = next;
};

/** Sends an event to the app; false when nobody in it listens to that channel. */
export const sendEvent = (channel: string, event: unknown) => link?.send(channel, event) ?? false;

/** Calls the app, as the host does with "onOfflineStatusChanged". */
export const callApp = async (channel: string, method: string, args: unknown) =>
  link ? link.call(channel, method, args) : null;
