/*
 * Describes each light pattern of a device by a picture and the translation keys of its texts. The
 * members are built once, when the class loads: `textsOf` supplies the keys, and the member adds
 * its id and its image file. Only the file name is stored, and `getPicture` completes the path.
 */
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface TroubleshooterTypeSimplifiedItem extends MemberItem {
  /** File in "assets/img/troubleshooter-lights/". */
  readonly img: string;
  /** The help pages that the description links to. */
  readonly helpLinkSections?: readonly string[];
}

/**
 * For "solid-red", `str` is "help-lights.table.light-types.solid-red.color.title". It must stand
 * above the class, whose static members call it while the class is being defined.
 */
const textsOf = (pattern: string) => ({
  str: `help-lights.table.light-types.${pattern}.color.title`,
  title: `help-lights.table.light-types.${pattern}.meaning.title`,
  description: `help-lights.table.light-types.${pattern}.meaning.text`,
});

/** What the lights of a device mean: their colour, the state of the device, and what to do. */
export class TroubleshooterTypeSimplified extends BaseEnum<TroubleshooterTypeSimplifiedItem> {
  static readonly members: TroubleshooterTypeSimplified[] = [];
  /**
   * The only member with help pages; for the others, `helpLinkSections` is undefined.
   */
  static readonly NO_LIGHTS = this.addMember({
    id: 'noLights',
    ...textsOf('no-lights'),
    img: 'off-solid.svg',
    helpLinkSections: ['help-power-options', 'help-getting-started'],
  });
  /**
   * The id lacks the "slow" that the name and the text keys have, so don't derive one from the
   * other.
   */
  static readonly SLOW_BLINKING_GREEN = this.addMember({
    id: 'blinkingGreen',
    ...textsOf('slow-blinking-green'),
    img: 'green-blinking-slow.svg',
  });
  static readonly RAPID_BLINKING_GREEN = this.addMember({
    id: 'rapidBlinkingGreen',
    ...textsOf('rapid-blinking-green'),
    img: 'green-blinking-fast.svg',
  });
  static readonly FLASHES_GREEN_AMBER = this.addMember({
    id: 'alternateGreenAmber',
    ...textsOf('alternate-green-amber'),
    img: 'green-amber-alternate.svg',
  });
  static readonly SOLID_GREEN = this.addMember({
    id: 'solidGreen',
    ...textsOf('solid-green'),
    img: 'green-solid.svg',
  });
  static readonly SOLID_AMBER = this.addMember({
    id: 'solidAmber',
    ...textsOf('solid-amber'),
    img: 'amber-solid.svg',
  });
  static readonly RAPID_BLINKING_AMBER = this.addMember({
    id: 'rapidBlinkingAmber',
    ...textsOf('rapid-blinking-amber'),
    img: 'amber-blinking-fast.svg',
  });
  static readonly SLOW_BLINKING_AMBER = this.addMember({
    id: 'slowBlinkingAmber',
    ...textsOf('slow-blinking-amber'),
    img: 'amber-blinking-slow.svg',
  });
  static readonly SOLID_RED = this.addMember({
    id: 'solidRed',
    ...textsOf('solid-red'),
    img: 'red-solid.svg',
  });

  /**
   * For `SOLID_RED`, this gives "./assets/img/troubleshooter-lights/red-solid.svg".
   */
  getPicture(): string {
    return `./assets/img/troubleshooter-lights/${this.memberItem.img}`;
  }
}
