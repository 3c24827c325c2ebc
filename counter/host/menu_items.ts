import { kept, useKept } from './kept';

/** What the shop can order; each is also known to the menu of a real shop. */
const ABILITIES: Record<string, string> = {
  PERM_NEW_SUPPLY_CHAIN_ABILITY: '新供应链',
  PERM_NEW_RETAIL_CHAIN_MANAGE_ABILITY: '零售连锁',
  PERM_PRINT_SUB_TICKET_ABILITY: '分单打印',
  PERM_RETAIL_TAG_PRINT_ABILITY: '标签打印',
  PERM_SUBSHOP_PURCHASE_INDEPENDENT_ABILITY: '分店独立采购',
  PERM_GOODS_CENTER_ADD: '商品中心新建',
};

export const ABILITY_STATUS = { 1: '已开通', 2: '已过期', 3: '未订购' } as const;

const items = kept('menu_items', () => ({
  abilities: {} as Record<string, number>,
  permissions: {} as Record<string, boolean>,
}));

/** 1 ordered, 2 expired, 3 never ordered. */
export const abilityStatus = (key: string) => items.value.abilities[key] ?? 1;

/** A permission that the app has asked for shows in the panel from then on. */
export function hasPermission(key: string): boolean {
  const { permissions } = items.value;
  permissions[key] ??= true;
  return permissions[key];
}

/** A number is the shop's ability of that key, true or false the clerk's permission. */
export function setMenuItem(key: string, value: boolean | number) {
  const { abilities, permissions } = items.value;
  if (typeof value === 'number') abilities[key] = value;
  else permissions[key] = value;
  items.save();
}

export function useMenuItems() {
  const { abilities, permissions } = useKept(items);
  return {
    abilities: Object.entries(ABILITIES).map(([key, title]) => ({ key, title, status: abilities[key] ?? 1 })),
    permissions: Object.entries(permissions).map(([key, granted]) => ({ key, granted })),
  };
}
