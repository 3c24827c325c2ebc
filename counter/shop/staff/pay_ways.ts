const badge = (letter: string, colour: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><rect width="24" height="24" rx="6" fill="${colour}"/>` +
      `<text x="12" y="16.5" font-size="13" font-family="sans-serif" text-anchor="middle" fill="#fff">${letter}</text></svg>`,
  )}`;

const way = (name: string, letter: string, colour: string) => ({ name, iconUrl: badge(letter, colour) });

/** The ways to pay, by the names that the server gives them. */
export const payWays = {
  cash: way('现金', '现', '#e8943a'),
  wx: way('微信支付', '微', '#2aae67'),
  ali: way('支付宝', '支', '#1677ff'),
  pos: way('银行卡', '卡', '#5b6b8c'),
  symbol: way('标记收款', '标', '#8a63d2'),
  giftCard: way('礼品卡', '礼', '#d4506a'),
  prePaidCard: way('储值余额', '储', '#c08a2d'),
  mtCoupon: way('美团券', '美', '#d9a300'),
  dyCoupon: way('抖音券', '抖', '#333333'),
  otherPlatformCoupon: way('其他平台券', '券', '#4a9aa8'),
  /** Orders paid in several ways; each part counts under its own way, too. */
  combine: way('组合支付', '组', '#7a8699'),
};

export type PayWay = keyof typeof payWays;
