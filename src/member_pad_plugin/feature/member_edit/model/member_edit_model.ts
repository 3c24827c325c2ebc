import { bool, id, int, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** A choice of an attribute. */
export class MemberEditConfigItemOptionModel extends model(
  'MemberEditConfigItemOptionModel',
  snakeKeys({ id, value: text }),
) {}

/** Something that the shop wants to know of its members; with its value, where it is a member's own. */
export class MemberEditConfigItemModel extends model(
  'MemberEditConfigItemModel',
  snakeKeys({
    attributeId: id,
    /** 1: a part of every member's profile, such as the name; otherwise the shop has made it. */
    attributeType: int,
    name: text,
    dataType: int,
    isRequired: bool.or(false),
    sysValues: listOf(() => MemberEditConfigItemOptionModel),
    value: text,
    /** What to show for a value that is a code. */
    extValue: text,
  }),
) {
  get placeholder() {
    const isChosen = [2, 3, 4, 5, 6, 7, 8].includes(this.dataType ?? 0);
    return `${isChosen ? '请选择' : '请输入'}${this.name ?? ''}${this.isRequired ? '（必填）' : ''}`;
  }
}

const attributes = listOf(() => MemberEditConfigItemModel).or([]);

export class MemberDetailModel extends model(
  'MemberDetailModel',
  snakeKeys({
    name: text,
    mobile: text,
    remark: text,
    countryCode: text,
    customerAttributeInfoList: attributes,
  }),
) {}

export interface MemberDetailDataModel {
  profile: MemberDetailModel;
  /** The member's benefit cards, as the host's picker takes them. */
  ownCards: BenefitCard[];
}

export type BenefitCard = Record<string, unknown>;

class MemberEditSceneConfigModel extends model(
  'MemberEditSceneConfigModel',
  snakeKeys({ sceneAttributeConfigDtos: attributes }),
) {}

class MemberEditRegisterCondition extends model(
  'MemberEditRegisterCondition',
  snakeKeys({ requireProfile: bool }),
) {}

class MemberEditLevelBaseConfig extends model(
  'MemberEditLevelBaseConfig',
  snakeKeys({ registerCondition: modelOf(() => MemberEditRegisterCondition) }),
) {}

/** What a new member is asked for. */
export class MemberEditConfigModel extends model(
  'MemberEditConfigModel',
  snakeKeys({
    sceneConfig: modelOf(() => MemberEditSceneConfigModel),
    levelBaseConfig: modelOf(() => MemberEditLevelBaseConfig),
  }),
) {}

export class MemberVIPCardModel extends model('MemberVIPCardModel', snakeKeys({ vipLevel: int })) {}

/** What became of a new member, with what is still missing before the benefits count. */
export class MemberCreateResultModel extends model('MemberCreateResultModel', {
  mobilePhone: text,
  kqUid: id,
  canBeMember: bool,
  neededGrowth: int,
  neededTotalTradeAmount: int,
  neededTotalTradeCount: int,
  /** In fen. */
  neededStoreBalance: int,
}) {}

export class CountryCode extends model('CountryCode', { name: text, code: text }) {}
