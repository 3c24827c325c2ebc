/** Platforms on which customers buy coupons. */
export enum ThirdPartyPlatform {
  /**
   * The values are the codes by which platformOf looks up names. They have gaps, such as 4 and 6,
   * so each member needs its number written out.
   */
  meituan = 1,
  douyin = 2,
  xiaohongshu = 3,
  otherPlatform = 5,
  taobaoFlash = 7,
  amap = 8,
}

interface Names {
  /** Where coupons are verified. */
  name: string;
  /** In records. */
  recordName: string;
  /** Where codes are typed in. */
  codeName?: string;
  /** The round badges: their first characters. */
  badges: readonly string[];
}

/**
 * The Record type demands an entry for each platform, so a new member won't compile without names.
 */
export const thirdPartyPlatforms: Record<ThirdPartyPlatform, Names> = {
  [ThirdPartyPlatform.meituan]: {
    name: '美团',
    recordName: '美团',
    codeName: '美团点评',
    badges: ['大众点评', '美团'],
  },
  [ThirdPartyPlatform.douyin]: { name: '抖音', recordName: '抖音', codeName: '抖音', badges: ['抖音'] },
  [ThirdPartyPlatform.xiaohongshu]: {
    name: '小红书',
    recordName: '小红书',
    codeName: '小红书',
    badges: ['小红书'],
  },
  [ThirdPartyPlatform.taobaoFlash]: {
    name: '淘宝',
    recordName: '淘宝闪购',
    codeName: '淘宝闪购',
    badges: ['淘宝'],
  },
  [ThirdPartyPlatform.amap]: { name: '高德', recordName: '高德', codeName: '高德团购', badges: ['高德'] },
  [ThirdPartyPlatform.otherPlatform]: { name: '其他平台', recordName: '其他', badges: [] },
};

/**
 * The cast only satisfies the type check. A code without an entry, such as 4, and null or
 * undefined give undefined, which callers have to handle.
 */
export const platformOf = (code: number | null | undefined): Names | undefined =>
  thirdPartyPlatforms[code as ThirdPartyPlatform];
