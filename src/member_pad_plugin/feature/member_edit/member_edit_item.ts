import { TextEditingController } from '@/toolkit/text';
import type { MemberEditOpening } from './member_edit_opening';
import type {
  BenefitCard,
  MemberEditConfigItemModel,
  MemberEditConfigItemOptionModel,
} from './model/member_edit_model';

/** The kinds of rows. The first nine are the server's `data_type`. */
export enum MemberEditItemType {
  textInput,
  numberInput,
  dateSelection,
  areaSelection,
  genderSelection,
  avatarUpload,
  addressSelection,
  singleBox,
  multipleBox,
  shoppingGuide,
  benefitCard,
  privacyPolicyProtocol,
  remark,
}

const { textInput, numberInput, addressSelection } = MemberEditItemType;
const typed = [textInput, numberInput, addressSelection];

/** Between the choices of one row. */
const SEPARATOR = '、';

/** One row of the form. */
export class MemberEditItemState {
  title = '';
  /** The hint of an empty row, which also says what is missing. */
  placeholder = '';
  /** What the row asks for; null for those that no attribute stands behind. */
  itemModel: MemberEditConfigItemModel | null = null;
  /** What is shown where the value is a code. */
  showContent: string | null = null;
  /** The calling code of a phone number. */
  extendContent = '+86';
  selectedBenefitCards: BenefitCard[] = [];
  canEdit = true;
  /** Not for this clerk to change: it is sent as it came. */
  isHidden = false;
  /** What is typed into; other rows are chosen. */
  readonly field: TextEditingController | null;
  private _content: string;

  constructor(
    readonly opening: MemberEditOpening,
    readonly type: MemberEditItemType,
    /** What the server has. */
    readonly savedContent = '',
  ) {
    this.field = typed.includes(type) ? new TextEditingController(savedContent) : null;
    this._content = savedContent;
  }

  /** What is saved: the typed text, a date, or the code or id of what was chosen; "" for none. */
  get content() {
    return this.field ? this.field.text : this._content;
  }

  set content(content: string) {
    if (this.field) this.field.text = content;
    else this._content = content;
  }

  get key() {
    return this.itemModel ? `${this.itemModel.attributeId}/${this.title}` : MemberEditItemType[this.type];
  }

  /** A part of every member's profile; anything else goes out with its attribute's id. */
  get isBuiltIn() {
    return this.itemModel?.attributeType === 1;
  }

  get isMobileInput() {
    return this._isText('手机号');
  }

  get isNameInput() {
    return this._isText('姓名');
  }

  get isWechatInput() {
    return this._isText('微信号');
  }

  /** One without an id could not be saved, and would be marked where nothing is chosen. */
  get options() {
    return this.itemModel?.sysValues?.filter(({ id }) => id !== null) ?? [];
  }

  isChosen(option: MemberEditConfigItemOptionModel) {
    return this._chosen.includes(String(option.id));
  }

  /** The value after a tap on a choice: the only one, or one more or less of several. */
  contentAfter(tapped: MemberEditConfigItemOptionModel) {
    const tappedId = String(tapped.id);
    if (this.type !== MemberEditItemType.multipleBox) return tappedId;
    const offered = this.options.map(({ id }) => String(id));
    // The shop may no longer offer what a member has: it stays.
    const others = this._chosen.filter((other) => other && !offered.includes(other));
    const chosen = offered.filter((other) => this._chosen.includes(other) !== (other === tappedId));
    return [...chosen, ...others].join(SEPARATOR);
  }

  private get _chosen() {
    return this._content.split(SEPARATOR);
  }

  private _isText(name: string) {
    return this.type === textInput && this.itemModel?.name === name;
  }
}
