/** For where a pause is meant. What has to be there first is waited for by itself. */
export const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));
