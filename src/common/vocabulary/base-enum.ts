import type { SvgIconName } from './svg-icon-name';

/** Everything the app knows about one value of an enumeration. `Wire` is the set of texts that the cloud uses for it. */
export interface MemberItem<Wire extends string = string> {
  /** The app's own identifier, for a member that has no `apiId` or must be told apart from it. */
  readonly id?: string;
  /** The text that the cloud uses for the member. */
  readonly apiId?: Wire;
  /** Translation keys. */
  readonly str?: string;
  readonly label?: string;
  readonly title?: string;
  readonly description?: string;
  readonly abbreviation?: string;
  /** Classes of the icon font, separated by blanks. */
  readonly icon?: string;
  readonly svgIcon?: SvgIconName;
  readonly svgIconMap?: Readonly<Record<'small' | 'medium', SvgIconName>>;
  readonly colorClass?: string;
  readonly sortRank?: number;
}

/** For enumerations whose members are compared by a rank, not by their place in `members`. */
export interface RankedItem<Wire extends string = string> extends MemberItem<Wire> {
  readonly sortRank: number;
}

interface EnumClass<Member, Item> {
  new (item: Item): Member;
  readonly members: Member[];
}

/** For each enumeration, the members that `fromStoredApiId` has made for unknown values of the cloud. */
const strangers = new WeakMap<object, Map<string, BaseEnum>>();

/**
 * Base of every enumeration that the app shows or exchanges with the cloud. Members are made once, in display order,
 * and compared by identity:
 *
 *     export class PowerSource extends BaseEnum<MemberItem<ApiPowerSource>> {
 *       static readonly members: PowerSource[] = [];
 *       static readonly POE = this.addMember({ apiId: 'poe', str: 'power-source-enum.POE.str' });
 *     }
 */
export abstract class BaseEnum<Item extends MemberItem = MemberItem> {
  protected readonly memberItem: Item;

  constructor(memberItem: Item) {
    this.memberItem = memberItem;
  }

  static addMember<Member, Item>(this: EnumClass<Member, Item>, item: Item): Member {
    const member = new this(item);
    this.members.push(member);
    return member;
  }

  static fromId<Member extends BaseEnum>(
    this: { members: Member[] },
    id: string | null | undefined,
  ): Member | undefined {
    return (
      this.members.find((member) => member.getId() === id) ?? (strangers.get(this)?.get(id ?? '') as Member | undefined)
    );
  }

  /**
   * The member for a value of the cloud. An enumeration can declare two members for special cases: `static readonly
   * fallback` for an unknown value, and `static readonly ofAbsent` for a missing one.
   */
  static fromApiId<Member extends BaseEnum, Fallback = undefined>(
    this: { members: Member[]; fallback?: Fallback; ofAbsent?: Member },
    apiId: string | null | undefined,
  ): Member | NoInfer<Fallback> {
    const member = apiId ? this.members.find((each) => each.getApiId() === apiId) : this.ofAbsent;
    return member ?? (this.fallback as Fallback);
  }

  /**
   * For values that are written back to the cloud. An unknown value gets a member of its own, which is not in `members`
   * and has no text. So the cloud gets the same value back, unless the user chooses another.
   */
  static fromStoredApiId<Member extends BaseEnum, Item extends MemberItem>(
    this: EnumClass<Member, Item> & { ofAbsent?: Member },
    apiId: Item['apiId'] | null,
  ): Member | undefined {
    const known = apiId ? this.members.find((each) => each.getApiId() === apiId) : this.ofAbsent;
    if (known || !apiId) {
      return known;
    }
    const ofThis = strangers.get(this) ?? new Map<string, BaseEnum>();
    const stranger = ofThis.get(apiId) ?? new this({ apiId } as Item);
    strangers.set(this, ofThis.set(apiId, stranger));
    return stranger as Member;
  }

  get id(): string | undefined {
    return this.getId();
  }

  getMemberItem(): Item {
    return this.memberItem;
  }

  getId(): string | undefined {
    return this.memberItem.id || this.memberItem.apiId;
  }

  getApiId(): Item['apiId'] {
    return this.memberItem.apiId;
  }

  getStr(): string {
    return this.memberItem.str ?? '';
  }

  getLabel(): string {
    return this.memberItem.label ?? '';
  }

  getIcon(): string {
    return this.memberItem.icon ?? '';
  }

  getSvgIcon(): SvgIconName | undefined {
    return this.memberItem.svgIcon;
  }

  getSvgIconMap(size: 'small' | 'medium'): SvgIconName | undefined {
    return this.memberItem.svgIconMap?.[size] ?? this.getSvgIcon();
  }

  getColorClass(): string {
    return this.memberItem.colorClass ?? '';
  }

  getAbbreviation(): string {
    return this.memberItem.abbreviation ?? '';
  }

  getTitle(): string {
    return this.memberItem.title ?? '';
  }

  getDescription(): string {
    return this.memberItem.description ?? '';
  }

  getSortRank(): Item['sortRank'] {
    return this.memberItem.sortRank;
  }

  /** Compares by `sortRank`. A member without a rank equals every other. */
  compareTo(other: BaseEnum | null | undefined): number {
    if (!other) {
      return -1;
    }
    const rank = this.memberItem.sortRank;
    const otherRank = other.memberItem.sortRank;
    return rank === undefined || otherRank === undefined ? 0 : Math.sign(rank - otherRank);
  }

  toString(): string {
    return this.memberItem.label ?? this.getStr();
  }
}
