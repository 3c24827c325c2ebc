/*
 * Holds the fixed benefit cards and member levels, and turns a member's level into its number.
 */
import type { Member } from './members';

/** The cards that a member can hold beside the level. */
export const benefitCards = [
  { id: 7001, name: '早餐月卡', card_alias: 'bf7001', color_code: 'Color010', rights: ['早餐 9 折'] },
  { id: 7002, name: '亲子卡', card_alias: 'bf7002', color_code: 'Color030', rights: ['生日礼包'] },
  { id: 7003, name: '咖啡季卡', card_alias: 'bf7003', color_code: 'Color050', rights: ['咖啡第二杯半价'] },
];

export const levels = [
  { level_id: 9001, vip_level: 1, name: '普通会员' },
  { level_id: 9002, vip_level: 2, name: '银卡会员' },
  { level_id: 9003, vip_level: 3, name: '金卡会员' },
];

/**
 * Members keep their level by name, so the spelling must match the table: 银卡会员 gives 2, an unknown
 * name 0.
 */
export const levelOf = (member: Member) => levels.find(({ name }) => name === member.level)?.vip_level ?? 0;
