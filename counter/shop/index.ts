import type { ServerApis } from './shop';

const files = import.meta.glob<{ default?: ServerApis }>(['./*/*.ts', '!**/*.test.ts'], { eager: true });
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
