import { isObject } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';

/** Where the host has opened the page. */
export enum MemberEditScene {
  pos = '0',
  virtualCard = '1',
  memberList = '2',
  memberDetail = '3',
  shoppingCart = '4',
}

const given = (value: unknown) => (typeof value === 'string' && value ? value : null);

/** What the host hands over. */
export class MemberEditOpening {
  readonly isCreateMember: boolean;
  readonly buyerId: string | null;
  /** A new member's phone number, as far as it is known. */
  readonly mobile: string | null;
  readonly countryCode: string | null;
  readonly showShoppingGuide: boolean;
  readonly guiderAdminId: string | null;
  readonly guiderName: string | null;
  readonly scene: MemberEditScene;
  /** As it came: the host gets it back so. */
  readonly sceneString: string | null;
  /** For the host, which gets it back. */
  readonly passby: Record<string, unknown> | null;

  constructor(args: PageArguments) {
    this.isCreateMember = args.isCreateMember === 1;
    this.buyerId = given(args.buyerId);
    this.mobile = given(args.mobile);
    this.countryCode = given(args.countryCode);
    this.showShoppingGuide = args.showShoppingGuide === 1;
    this.guiderAdminId = given(args.guiderAdminId);
    this.guiderName = given(args.guiderName);
    this.sceneString = given(args.scene);
    this.scene = Object.values(MemberEditScene).find((scene) => scene === args.scene) ?? MemberEditScene.pos;
    this.passby = isObject(args.passby) ? { ...args.passby } : null;
  }

  /** Beside the host's own list of members, the form is a part of that; else it is a step of a sale. */
  get isInList() {
    return [MemberEditScene.memberList, MemberEditScene.memberDetail].includes(this.scene);
  }
}
