/*
 * Builds the rows of the form, either from the attributes configured for a new member or from the
 * profile of a known one. Both ways lead through `attributeRow`, which settles type, title and
 * choices, before the values are filled in. Rows that belong to no attribute, such as guide,
 * remark, cards and consent, are made apart. What a row is given as saved content later decides
 * whether emptying it is sent to the server.
 */
import { copyWith } from '@/toolkit/page_store';
import { MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { type MemberEditOpening, MemberEditScene } from './member_edit_opening';
import {
  type BenefitCard,
  type MemberDetailDataModel,
  MemberEditConfigItemModel,
  MemberEditConfigItemOptionModel,
  type MemberEditConfigModel,
} from './model/member_edit_model';

export interface MemberForm {
  items: MemberEditItemState[];
  /** The level of a new member. */
  startVipLevel: number | null;
  /** Whether the clerk may leave all but the phone number for later. */
  showSavePhoneOnly: boolean;
}

const Type = MemberEditItemType;
type Attribute = MemberEditConfigItemModel;

/** What a new member is asked for. */
export function newMemberForm(
  opening: MemberEditOpening,
  config: MemberEditConfigModel,
  startVipLevel: number | null,
): MemberForm {
  // Filtered before anything is counted, so an attribute that gets no row has no say in whether
  // the phone number alone may be saved.
  const attributes = (config.sceneConfig?.sceneAttributeConfigDtos ?? []).filter(isAsked);
  const hasMobile = attributes.some(({ name }) => name === '手机号');
  // A member cannot be created without a phone number, so its row is put first where the
  // configuration lacks it.
  const asked = hasMobile ? attributes : [profilePart('手机号'), ...attributes];
  // Saving only the phone number takes two things: more than one required attribute and
  // `requireProfile`. With 手机号 and 邮箱 both required the count is 2, which is enough; with 手机号
  // alone it is 1, and there is nothing to put off.
  return {
    items: [
      ...(opening.showShoppingGuide && !opening.isInList ? [guideRow(opening)] : []),
      ...asked.map((attribute) => newMemberRow(opening, attribute)),
      opening.isInList ? remarkRow(opening, '') : consentRow(opening),
    ],
    startVipLevel,
    showSavePhoneOnly:
      attributes.filter(({ isRequired }) => isRequired).length > 1 &&
      config.levelBaseConfig?.registerCondition?.requireProfile === true,
  };
}

/** What is known of a member. */
export function memberForm(
  opening: MemberEditOpening,
  { profile, ownCards }: MemberDetailDataModel,
  canCreateBenefitCard: boolean,
): MemberForm {
  const known = (attribute: Attribute) => memberRow(opening, attribute, profile.countryCode);
  const hasRemark = opening.isInList || opening.scene === MemberEditScene.pos;
  // Name and phone come from the profile itself, and `isFurther` drops their doubles from the
  // attribute list. The card row stays among the items even when hidden, so what it holds still
  // goes into a save.
  return {
    items: [
      known(profilePart('姓名', profile.name)),
      known(profilePart('手机号', profile.mobile)),
      ...profile.customerAttributeInfoList.filter(isAsked).map(known).filter(isFurther),
      ...(hasRemark ? [remarkRow(opening, profile.remark ?? '')] : []),
      copyWith(benefitCardRow(opening, ownCards), { isHidden: !canCreateBenefitCard }),
      ...(opening.isInList ? [] : [consentRow(opening)]),
    ],
    startVipLevel: null,
    showSavePhoneOnly: false,
  };
}

/**
 * Type 1 marks a part of the profile, which the request sends by name, as `name` or `mobile`, and
 * not by an attribute id.
 */
const profilePart = (name: string, value: string | null = null) =>
  new MemberEditConfigItemModel({ name, value, attributeType: 1, dataType: Type.textInput });

/** Pictures stand on no form, nor what could not be saved: all but the profile's own parts need an id. */
const isAsked = ({ dataType, attributeId, attributeType }: Attribute) =>
  dataType !== Type.avatarUpload && (!!attributeId || attributeType === 1);

/** Name and number have rows of their own: a second one would be saved over what is typed there. */
const isFurther = (row: MemberEditItemState) => !(row.isBuiltIn && (row.isNameInput || row.isMobileInput));

function attributeRow(opening: MemberEditOpening, itemModel: Attribute, savedContent = '') {
  const type = itemModel.dataType ?? Type.textInput;
  // A type outside this range is drawn as a text input, so an unknown kind can still be shown and
  // typed into.
  const isKnown = type >= Type.textInput && type <= Type.multipleBox;
  const { name, placeholder } = itemModel;
  const row = new MemberEditItemState(opening, isKnown ? type : Type.textInput, savedContent);
  Object.assign(row, { itemModel, title: name ?? '', placeholder });
  if (type === Type.genderSelection && row.options.length === 0) {
    // The ids have to be 1 and 2: a new member's gender is looked up by them, 1 giving MALE and 2
    // FEMALE. The choices are written into the attribute itself.
    itemModel.sysValues = ['男', '女'].map(
      (value, index) => new MemberEditConfigItemOptionModel({ id: index + 1, value }),
    );
  }
  return row;
}

const chooseFirst = (row: MemberEditItemState) => {
  // Without options the row stays empty.
  if (row.options[0]) row.content = row.contentAfter(row.options[0]);
};

/**
 * No saved content is passed on, since the server has nothing yet. What is filled in here is a
 * proposal, and a row left empty stays out of the request.
 */
function newMemberRow(opening: MemberEditOpening, attribute: Attribute) {
  const row = attributeRow(opening, attribute);
  if (row.isMobileInput) {
    row.content = opening.mobile ?? '';
    // Without a country code from the host the row keeps its own default.
    row.extendContent = opening.countryCode ?? row.extendContent;
  }
  if ([Type.genderSelection, Type.singleBox].includes(row.type)) chooseFirst(row);
  if (row.type === Type.dateSelection) row.content = dateOf(attribute);
  return row;
}

function memberRow(opening: MemberEditOpening, attribute: Attribute, countryCode: string | null) {
  const isDate = attribute.dataType === Type.dateSelection;
  // The value counts as saved content, so a row that is emptied later is sent as "" and not left
  // out.
  const row = attributeRow(opening, attribute, isDate ? dateOf(attribute) : (attribute.value ?? ''));
  if (row.isMobileInput) {
    // The number may be masked, as in 138****8000. Locking the row also spares it the format check
    // and lets `sendText` hold back anything but plain digits.
    row.canEdit = false;
    row.extendContent = countryCode ?? row.extendContent;
  }
  // The row holds the code that is saved, while this text is what the clerk reads.
  if (row.type === Type.areaSelection) row.showContent = attribute.extValue;
  return row;
}

/**
 * The server may write a missing date as the word "null", which must not be shown or saved as one.
 */
const dateOf = ({ value }: Attribute) => (value === 'null' ? '' : (value ?? ''));

/**
 * Without a guide from the host the row shows 无导购 and holds nothing, so no sales fields are sent.
 */
const guideRow = (opening: MemberEditOpening) =>
  Object.assign(new MemberEditItemState(opening, Type.shoppingGuide, opening.guiderAdminId ?? ''), {
    title: '导购',
    placeholder: '请选择导购员，确定业绩归属',
    showContent: opening.guiderName ?? '无导购',
  });

const remarkRow = (opening: MemberEditOpening, remark: string) =>
  Object.assign(new MemberEditItemState(opening, Type.remark, remark), {
    title: '备注',
    placeholder: '填写会员的备注信息',
  });

const consentRow = (opening: MemberEditOpening) =>
  new MemberEditItemState(opening, Type.privacyPolicyProtocol);

function benefitCardRow(opening: MemberEditOpening, cards: BenefitCard[]) {
  // The content is given twice, as saved content and as current content. When all cards are taken
  // off, the first still tells that there were some, and "[]" is sent.
  const chosen = chosenCards(cards);
  const row = new MemberEditItemState(opening, Type.benefitCard, chosen.content);
  return Object.assign(row, { title: '权益卡', placeholder: '请选择权益卡', ...chosen });
}

/** What a row of benefit cards holds, shows and saves. */
export const chosenCards = (cards: BenefitCard[]) => ({
  selectedBenefitCards: cards,
  showContent: cards.length > 0 ? `${cards.length} 张` : null,
  content: cards.length > 0 ? JSON.stringify(cards.map(aliasOf).filter(Boolean)) : '',
});

/**
 * A card without an alias gives "", which is filtered out: of two cards with one alias between
 * them, the row shows 2 张 and saves one.
 */
const aliasOf = ({ card_alias }: BenefitCard) => (typeof card_alias === 'string' ? card_alias : '');
