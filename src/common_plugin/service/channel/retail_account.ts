/*
 * Asks the host about the signed-in account, its shop and the shop's settings. The shop and the
 * account each arrive as one JSON text, from which a getter picks a single key and reads it by
 * that key's rule; other questions have a host method of their own. Loading the module also
 * registers for the host's calls about the offline mode, which go out on the event bus as
 * OfflineStatus.
 */
import { hostChannel, invoke, onHostCall, takes } from '@/toolkit/host_link';
import { any, bool, id, int, number, type Rule, record, text } from '@/toolkit/model';
import { QelEventBus } from '../../qel_event_bus';
import { jsonText } from './json_text';

/**
 * The order of the members matters: the host sends a number, and shopTypes looks it up by
 * position, so 3 is online. A member put in between would shift all that follow.
 */
export enum ShopType {
  single = 'single',
  hq = 'hq',
  offline = 'offline',
  online = 'online',
  frontWarehouse = 'frontWarehouse',
  hqMini = 'hqMini',
  onlineMini = 'onlineMini',
  mallShop = 'mallShop',
  undefined = 'undefined',
}

/**
 * The order is free here, because shopJoinTypes maps the host's numbers by name.
 */
export enum ShopJoinType {
  none = 'none',
  directSale = 'directSale',
  joinIn = 'joinIn',
  joinOperation = 'joinOperation',
  undefined = 'undefined',
}

/** The host went offline, or came back. */
export class OfflineStatus {
  constructor(readonly isOffline: boolean) {}
}

/**
 * Object.values lists the values of a string enum in the order of their declaration.
 */
const shopTypes = Object.values(ShopType);
const shopJoinTypes: Record<number, ShopJoinType> = {
  0: ShopJoinType.none,
  1: ShopJoinType.directSale,
  2: ShopJoinType.joinIn,
  4: ShopJoinType.joinOperation,
};

interface BusinessConfigArguments {
  business: string;
  key: string;
  type: 'Boolean';
  default?: boolean;
}

/**
 * The reply must be a text, but the JSON in it may be null, which is why the readers below use
 * `?.` before they pick a key.
 */
const object = jsonText(record(any));
const channel = hostChannel('retail_account_channel', {
  getShopModel: takes().gives(object),
  getAccountModel: takes().gives(object),
  getRetailSource: takes().gives(text),
  isOfflineMode: takes().gives(bool.or(false)),
  isWangShop: takes().gives(bool),
  getBarcodeSubstringIndex: takes().gives(int.or(0)),
  getBusinessConfig: takes<BusinessConfigArguments>().gives(object),
});

// Anything but a real true, null and 1 included, is posted as being online.
onHostCall('retail_account_channel', 'onOfflineStatusChanged', (isOffline) => {
  QelEventBus.eventBus.fire(new OfflineStatus(isOffline === true));
});

/**
 * Fetches the whole shop but checks one key, so a bad value elsewhere does no harm. The second
 * argument of read names the key in the error.
 */
const ofShop = async <T>(key: string, rule: Rule<T>) =>
  rule.read((await invoke(channel, 'getShopModel', null))?.[key], `the shop's ${key}`);

const ofAccount = async <T>(key: string, rule: Rule<T>) =>
  rule.read((await invoke(channel, 'getAccountModel', null))?.[key], `the account's ${key}`);

/** Null when the value says neither yes nor no. */
function readSetting(value: unknown): boolean | null {
  // Numbers and booleans go by truthiness: 0 is no, 2 is yes.
  if (typeof value !== 'string') return value === null || value === undefined ? null : Boolean(value);
  // Case doesn't count, so "TRUE" is yes. Words other than these four, the empty text included,
  // give null.
  const word = value.toLowerCase();
  if (word === 'true' || word === '1') return true;
  return word === 'false' || word === '0' ? false : null;
}

/**
 * With a default the answer is never null, so callers need no check of their own.
 */
async function getBusinessConfig(business: string, key: string, defaultValue: boolean): Promise<boolean>;
async function getBusinessConfig(business: string, key: string): Promise<boolean | null>;
async function getBusinessConfig(business: string, key: string, defaultValue?: boolean) {
  const asked = { business, key, type: 'Boolean' } as const;
  // A failed call and a reply that can't be read both become null here, and so end in the default
  // like an unknown setting.
  const reply = await invoke(
    channel,
    'getBusinessConfig',
    defaultValue === undefined ? asked : { ...asked, default: defaultValue },
  ).catch(() => null);
  // `??` and not `||`, so that a setting of false survives: a value of 0 with a default of true
  // gives false.
  return readSetting(reply?.value) ?? defaultValue ?? null;
}

/** Who is signed in, and in which shop. Nothing is kept: every question goes to the host. */
export const RetailAccount = {
  getLpnId: () => ofShop('lpnId', id),
  /** The head office's shop id. */
  getHqLpnId: () => ofShop('hqLpnId', id),
  firstStoreLpnId: () => ofShop('firstStoreLpnId', id),
  getShopName: () => ofShop('shopName', text),
  isMultiChannel: () => ofShop('isMultiChannel', bool.or(false)),
  async getShopType(): Promise<ShopType> {
    // A missing number becomes -1, which is no position in the list, and so ends as undefined like
    // a number past its end.
    return shopTypes[(await ofShop('shopType', number)) ?? -1] ?? ShopType.undefined;
  },
  async getShopJoinType(): Promise<ShopJoinType> {
    return shopJoinTypes[(await ofShop('shopJoinType', number)) ?? -1] ?? ShopJoinType.undefined;
  },

  accountId: () => ofAccount('accountId', text),
  nickName: () => ofAccount('nickName', text),
  sessionId: () => ofAccount('sessionId', text),

  retailSource: () => invoke(channel, 'getRetailSource', null),
  // No answer counts as online, but a failed call rejects.
  isOfflineMode: () => invoke(channel, 'isOfflineMode', null),
  // Stays null when the host gives no answer, unlike the offline mode.
  isWangShop: () => invoke(channel, 'isWangShop', null),
  /** How many leading characters of a long barcode count; 0 when the shop doesn't cut them. */
  getBarcodeSubstringIndex: () => invoke(channel, 'getBarcodeSubstringIndex', null).catch(() => 0),
  /** A yes-or-no setting of the shop. Without a default, one that the host doesn't know is null. */
  getBusinessConfig,
};
