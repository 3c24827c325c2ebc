/** What the shop wants to know of its members: a question of each kind, and two that must be answered. */
export interface Attribute {
  attribute_id: number;
  attribute_type: 1 | 2;
  name: string;
  data_type: number;
  is_required?: true;
  sys_values?: { id: number; value: string }[];
}

const choices = (...values: string[]) => values.map((value, index) => ({ id: index + 1, value }));

/** Those of type 1 are a part of every profile. */
export const attributes: readonly Attribute[] = [
  { attribute_id: 1, attribute_type: 1, name: '姓名', data_type: 0, is_required: true },
  { attribute_id: 2, attribute_type: 1, name: '手机号', data_type: 0 },
  { attribute_id: 3, attribute_type: 1, name: '性别', data_type: 4 },
  { attribute_id: 5, attribute_type: 1, name: '生日', data_type: 2 },
  { attribute_id: 6, attribute_type: 1, name: '微信号', data_type: 0 },
  { attribute_id: 7, attribute_type: 1, name: '所在地区', data_type: 3 },
  { attribute_id: 8, attribute_type: 1, name: '头像', data_type: 5 },
  { attribute_id: 101, attribute_type: 2, name: '邮箱', data_type: 0, is_required: true },
  { attribute_id: 102, attribute_type: 2, name: '家庭人数', data_type: 1 },
  { attribute_id: 103, attribute_type: 2, name: '详细地址', data_type: 6 },
  {
    attribute_id: 104,
    attribute_type: 2,
    name: '了解渠道',
    data_type: 7,
    sys_values: choices('朋友介绍', '路过门店', '网上看到'),
  },
  {
    attribute_id: 105,
    attribute_type: 2,
    name: '兴趣爱好',
    data_type: 8,
    sys_values: choices('烘焙', '健身', '阅读', '旅行', '宠物'),
  },
];

/** The regions of the host's picker. */
export const regions = [
  { code: 330106, province: '浙江省', city: '杭州市', county: '西湖区' },
  { code: 330108, province: '浙江省', city: '杭州市', county: '滨江区' },
  { code: 310115, province: '上海市', city: '上海市', county: '浦东新区' },
] as const;
