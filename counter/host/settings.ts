import { kept, useKept } from './kept';

/** What the panel shows of a setting: a switch for true and false, a choice, else a field. */
interface Setting<T> {
  readonly name: string;
  readonly title: string;
  readonly initial: T;
  /** The heading that it stands under. Default: 门店. */
  readonly domain?: string;
  /** The values to choose from, with the text of each. */
  readonly choices?: ReadonlyArray<readonly [value: T, text: string]>;
  /** Told after each change, for what the host must send to the app. */
  readonly onChange?: (value: T) => void;
}

const values = kept<Record<string, unknown>>('settings', () => ({}));
const declared = new Map<string, Setting<unknown>>();

/**
 * Declares a setting of the shop or the tablet. It shows in the panel, and `counter.set(name, value)` changes it:
 *
 *     const offline = setting({ name: 'offline', title: '离线模式', initial: false });
 *     export default twin('retail_account_channel', { isOfflineMode: () => offline.value });
 */
export function setting<T>(of: Setting<T>) {
  declared.set(of.name, of as Setting<unknown>);
  return {
    get value() {
      return readSetting(of.name, of.initial);
    },
    set value(value: T) {
      setSetting(of.name, value);
    },
  };
}

/** For settings that have no declaration of their own, such as one for each permission. */
export const readSetting = <T>(name: string, initial: T): T =>
  (name in values.value ? values.value[name] : initial) as T;

/** For settings that are asked for by their names; null for one that nobody has declared or set. */
export const readDeclared = (name: string) => readSetting(name, declared.get(name)?.initial ?? null);

export function setSetting(name: string, value: unknown) {
  values.value = { ...values.value, [name]: value };
  values.save();
  declared.get(name)?.onChange?.(value);
}

export type SetSetting = Setting<unknown> & { value: unknown };

/** All settings by domain, with their values. */
export function useSettings() {
  const set = useKept(values);
  const domains = new Map<string, SetSetting[]>();
  for (const of of declared.values()) {
    const { domain = '门店', name, initial } = of;
    const settings = domains.get(domain) ?? [];
    domains.set(domain, settings);
    settings.push({ ...of, value: name in set ? set[name] : initial });
  }
  return [...domains];
}
