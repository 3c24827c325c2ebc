import type { ServerApis } from './shop';

// With a type between "glob" and its bracket, tests would keep an old list of the files.
const files = import.meta.glob(['./*/*.ts', '!**/*.test.ts'], { eager: true }) as Record<
  string,
  { default?: ServerApis }
>;

/** By path with version. */
export const apis = new Map<string, ServerApis[string]>();

for (const [file, { default: table = {} }] of Object.entries(files)) {
  for (const [path, api] of Object.entries(table)) {
    if (apis.has(path)) throw new Error(`${file} answers "${path}", which another file answers already.`);
    apis.set(path, api);
  }
}

/** The server API of a path, or undefined when the demo shop has none. */
export const apiOf = (path: string) => apis.get(path);
