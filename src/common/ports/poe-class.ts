/*
 * Lists the PoE classes as enum members, each with the id that the API uses and the translation
 * key of its name. `UNKNOWN` is a member with an id of its own, so it can be shown like the
 * others.
 */
import { type ApiPoeClass } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The PoE class of a powered device. */
export class PoeClass extends BaseEnum<MemberItem<ApiPoeClass>> {
  /**
   * Static fields are set up in the order written, so this list exists before the first
   * `addMember` call runs.
   */
  static readonly members: PoeClass[] = [];
  static readonly CLASS_0 = this.addMember({ apiId: '802.3af Class 0', str: 'poe-class-enum.CLASS_0.str' });
  static readonly CLASS_1 = this.addMember({ apiId: '802.3af Class 1', str: 'poe-class-enum.CLASS_1.str' });
  static readonly CLASS_2 = this.addMember({ apiId: '802.3af Class 2', str: 'poe-class-enum.CLASS_2.str' });
  static readonly CLASS_3 = this.addMember({ apiId: '802.3af Class 3', str: 'poe-class-enum.CLASS_3.str' });
  /**
   * The standard in the id changes here and again at class 5, so an id can't be derived from the
   * class number alone.
   */
  static readonly CLASS_4 = this.addMember({ apiId: '802.3at Class 4', str: 'poe-class-enum.CLASS_4.str' });
  static readonly CLASS_5 = this.addMember({ apiId: '802.3bt Class 5', str: 'poe-class-enum.CLASS_5.str' });
  static readonly CLASS_6 = this.addMember({ apiId: '802.3bt Class 6', str: 'poe-class-enum.CLASS_6.str' });
  static readonly CLASS_7 = this.addMember({ apiId: '802.3bt Class 7', str: 'poe-class-enum.CLASS_7.str' });
  static readonly CLASS_8 = this.addMember({ apiId: '802.3bt Class 8', str: 'poe-class-enum.CLASS_8.str' });
  static readonly UNKNOWN = this.addMember({ apiId: 'unknown', str: 'poe-class-enum.UNKNOWN.str' });
}
