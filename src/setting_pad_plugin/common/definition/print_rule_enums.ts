/** What a print rule prints. */
export enum PrintRuleTypeEnum {
  RECEIPT = 1,
  SUB_RECEIPT = 2,
  TAG_RECEIPT = 3,
  AGGREGATION_RECEIPT = 4,
}

export enum PrintTimeEnum {
  COMMIT_ORDER = 1,
  PAY_SUCCESS = 2,
  SHIFT_WORK = 3,
  REFUND_SUCCESS = 4,
  BUYER_APPLY_REFUND = 7,
}

/** How a line of several pieces prints: on one ticket, or on one for each. */
export enum SplitPrintTypeEnum {
  MERGE = 1,
  SPLIT = 2,
}

/** One ticket for all lines, or one for each. */
export enum SeparateTypeEnum {
  SUMMARY = 1,
  SPLIT = 2,
}

export enum SubTemplateTypeEnum {
  DEFAULT = 1,
  MEAL = 2,
}

/** What a goods relation of a rule names: all groups of its channel, a group, or a single good. */
export enum PrintRuleDataRelItemTypeEnum {
  ALL = 0,
  SOME = 1,
  SOME_GOODS = 2,
}

/** What a table relation of a rule names: all tables, those of an area, or one. */
export enum RelInfoType {
  groupAll = 0,
  tableAll = 1,
  table = 2,
}
