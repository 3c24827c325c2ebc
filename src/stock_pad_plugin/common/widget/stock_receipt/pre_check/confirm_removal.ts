import { confirmed } from '../popup/confirmed';

/** Asks before goods that cannot be sent are taken out of the order. */
export const confirmRemoval = () =>
  confirmed('当前商品会从已录入的商品中全部移除，确认移除当前商品？', '移除');
