type ShelfLine = readonly [
  name: string,
  unit: string,
  price: number,
  cost: number,
  /** Of those with serial numbers, their count is the stock. */
  stock: number,
  more?: Readonly<{
    /** It also comes in boxes of so many. */
    box?: number;
    lots?: readonly string[];
    /** Those with lots have one without saying so. */
    shelfLifeDays?: number;
    serialNos?: readonly string[];
    skuId?: bigint;
    /** Lines of one name are its kinds. */
    specs?: readonly (readonly [name: string, value: string])[];
  }>,
];

/** Category by category; amounts in fen, quantities in thousandths. */
export const SHELVES: Record<string, readonly ShelfLine[]> = {
  水果: [
    ['红富士苹果', '千克', 1280, 760, 42500],
    ['海南香蕉', '千克', 798, 420, 31200],
    ['赣南脐橙', '千克', 1180, 690, 26800],
    ['阳光玫瑰葡萄', '千克', 3980, 2600, 8350],
  ],
  蔬菜: [
    ['本地青菜', '千克', 598, 280, 18600],
    ['西红柿', '千克', 880, 460, 22400],
    ['黄心土豆', '千克', 498, 240, 56000],
  ],
  粮油: [
    ['东北大米 5kg', '袋', 4990, 3600, 36000],
    ['压榨花生油 5L', '桶', 13990, 10800, 14000],
    ['高筋面粉 2.5kg', '袋', 2190, 1500, 25000],
    ['鸡蛋挂面 1kg', '包', 1290, 820, 48000],
  ],
  乳品: [
    ['鲜牛奶 950ml', '盒', 1890, 1320, 24000, { lots: ['NN2401', 'NN2402'] }],
    ['原味酸奶 8 杯', '组', 2280, 1560, 16000, { lots: ['SN2401', 'SN2402', 'SN2403'] }],
    ['儿童奶酪棒', '袋', 2680, 1850, 12000],
  ],
  饮料: [
    ['矿泉水 550ml', '瓶', 200, 95, 288000, { box: 24 }],
    ['无糖乌龙茶 500ml', '瓶', 500, 290, 120000],
    ['鲜榨橙汁 1L', '瓶', 1690, 1080, 18000],
    ['精酿啤酒 330ml', '罐', 980, 560, 96000, { box: 12 }],
  ],
  零食: [
    ['原味瓜子 260g', '袋', 1190, 720, 40000],
    ['海盐苏打饼干', '盒', 1390, 860, 33000],
    ['黑巧克力 100g', '块', 2580, 1690, 21000],
    ['每日坚果 7 包', '盒', 4980, 3300, 15000, { skuId: 9007199254740993n }],
  ],
  日用: [
    ['抽纸 10 包', '提', 2990, 2050, 28000],
    ['薰衣草洗衣液 2kg', '瓶', 3690, 2400, 17000],
    ['竹纤维毛巾', '条', 1590, 780, 0],
  ],
  数码: [
    // The first number begins the third, and the last one is the barcode of the crackers, too.
    ['蓝牙耳机', '副', 19900, 12800, 0, { serialNos: ['EJ2401', 'EJ2402', 'EJ24010', '6907120000207'] }],
    ['智能手环', '只', 24900, 16500, 0, { serialNos: ['SH-0001', 'SH-0002', 'SH-0003'] }],
  ],
};

/** What the shop makes itself. */
export const MADE: Record<string, readonly ShelfLine[]> = { 水果: [['水果拼盘', '盒', 1990, 950, 5000]] };

/** What has just come into the range: nobody has bought any yet. */
export const NEW: Record<string, readonly ShelfLine[]> = {
  粮油: [['现烤吐司', '袋', 1290, 680, 12000, { shelfLifeDays: 5 }]],
  乳品: [
    ['水果蛋糕', '个', 9800, 4200, 2000, { shelfLifeDays: 3, specs: [['尺寸', '6 寸']] }],
    ['水果蛋糕', '个', 15800, 6900, 1000, { shelfLifeDays: 3, specs: [['尺寸', '8 寸']] }],
  ],
};

/** What is no longer sold: only old orders name it. */
export const GONE: Record<string, readonly ShelfLine[]> = { 零食: [['绿豆糕 200g', '盒', 1590, 980, 0]] };

/** Goods that come in many kinds, so that lists of goods have several pages. */
export const SERIES: Record<string, readonly [name: string, unit: string, price: number, kinds: string][]> = {
  粮油: [
    ['杂粮 1kg', '袋', 1280, '小米 黑米 燕麦 荞麦 薏米 红豆 绿豆 黄豆 黑豆 芸豆 糯米 高粱米 玉米糁 藜麦'],
  ],
  乳品: [['风味酸奶 200g', '杯', 690, '草莓 蓝莓 黄桃 芒果 椰子 燕麦 红枣 桂花 荔枝 百香果 无蔗糖 希腊式']],
  饮料: [
    ['果茶 480ml', '瓶', 550, '柠檬 蜜桃 青柑 荔枝 百香果 葡萄柚 菠萝 西瓜 桑葚 杨梅 山楂 雪梨 青提 石榴'],
    ['气泡水 330ml', '罐', 480, '白桃 青柠 樱花 海盐 黄瓜 薄荷 橘子 苹果 乌梅 莓果 原味 姜汁'],
  ],
  零食: [
    [
      '薯片 104g',
      '袋',
      890,
      '原味 番茄 黄瓜 烧烤 香辣 芝士 海苔 青柠 蜂蜜黄油 麻辣小龙虾 椒盐 酸奶油 咖喱 孜然',
    ],
    ['果干 100g', '袋', 1580, '芒果 草莓 黄桃 菠萝 无花果 蓝莓 蔓越莓 杏 苹果 柠檬 榴莲 猕猴桃 香蕉 山楂'],
    ['曲奇 150g', '盒', 1890, '黄油 抹茶 可可 咖啡 蔓越莓 椰蓉 杏仁 红茶 燕麦 海盐焦糖 芝麻 花生'],
  ],
  日用: [
    ['牙膏 120g', '支', 1690, '薄荷 绿茶 竹炭 海盐 蜂胶 柠檬 茉莉 生姜 留兰香 儿童草莓 儿童葡萄 儿童橙子'],
    ['沐浴露 750ml', '瓶', 3290, '玫瑰 薰衣草 樱花 海洋 牛奶 燕麦 茶树 椰子 佛手柑 橙花 檀香 白茶'],
    ['中性笔', '支', 350, '黑色 蓝色 红色 绿色 紫色 橙色 粉色 棕色 墨蓝 天蓝 灰色 金色 银色 荧光黄'],
  ],
};

/** Goods that are one in the goods manager, and many on the shelf. */
export const FAMILIES: readonly [name: string, unit: string, price: number, specs: Record<string, string>][] =
  [
    ['棉袜', '双', 990, { 颜色: '白色 黑色 灰色 藏青 卡其 酒红 墨绿 浅蓝 米色 咖啡色 条纹 波点 格子 印花' }],
    ['纯棉T恤', '件', 5990, { 颜色: '白色 黑色 藏青', 尺码: 'S M L XL' }],
  ];
