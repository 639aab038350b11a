import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface TroubleshooterTypeSimplifiedItem extends MemberItem {
  /** File in "assets/img/troubleshooter-lights/". */
  readonly img: string;
  /** Names of the help pages to which the description leads. */
  readonly helpLinkSections?: readonly string[];
}

/** What the lights of a device say: colour, meaning and what to do. */
export class TroubleshooterTypeSimplified extends BaseEnum<TroubleshooterTypeSimplifiedItem> {
  static readonly members: TroubleshooterTypeSimplified[] = [];
  static readonly NO_LIGHTS = this.addMember({
    id: 'noLights',
    str: 'help-lights.table.light-types.no-lights.color.title',
    title: 'help-lights.table.light-types.no-lights.meaning.title',
    description: 'help-lights.table.light-types.no-lights.meaning.text',
    img: 'off-solid.svg',
    helpLinkSections: ['help-power-options', 'help-getting-started'],
  });
  static readonly SLOW_BLINKING_GREEN = this.addMember({
    id: 'blinkingGreen',
    str: 'help-lights.table.light-types.slow-blinking-green.color.title',
    title: 'help-lights.table.light-types.slow-blinking-green.meaning.title',
    description: 'help-lights.table.light-types.slow-blinking-green.meaning.text',
    img: 'green-blinking-slow.svg',
  });
  static readonly RAPID_BLINKING_GREEN = this.addMember({
    id: 'rapidBlinkingGreen',
    str: 'help-lights.table.light-types.rapid-blinking-green.color.title',
    title: 'help-lights.table.light-types.rapid-blinking-green.meaning.title',
    description: 'help-lights.table.light-types.rapid-blinking-green.meaning.text',
    img: 'green-blinking-fast.svg',
  });
  static readonly FLASHES_GREEN_AMBER = this.addMember({
    id: 'alternateGreenAmber',
    str: 'help-lights.table.light-types.alternate-green-amber.color.title',
    title: 'help-lights.table.light-types.alternate-green-amber.meaning.title',
    description: 'help-lights.table.light-types.alternate-green-amber.meaning.text',
    img: 'green-amber-alternate.svg',
  });
  static readonly SOLID_GREEN = this.addMember({
    id: 'solidGreen',
    str: 'help-lights.table.light-types.solid-green.color.title',
    title: 'help-lights.table.light-types.solid-green.meaning.title',
    description: 'help-lights.table.light-types.solid-green.meaning.text',
    img: 'green-solid.svg',
  });
  static readonly SOLID_AMBER = this.addMember({
    id: 'solidAmber',
    str: 'help-lights.table.light-types.solid-amber.color.title',
    title: 'help-lights.table.light-types.solid-amber.meaning.title',
    description: 'help-lights.table.light-types.solid-amber.meaning.text',
    img: 'amber-solid.svg',
  });
  static readonly RAPID_BLINKING_AMBER = this.addMember({
    id: 'rapidBlinkingAmber',
    str: 'help-lights.table.light-types.rapid-blinking-amber.color.title',
    title: 'help-lights.table.light-types.rapid-blinking-amber.meaning.title',
    description: 'help-lights.table.light-types.rapid-blinking-amber.meaning.text',
    img: 'amber-blinking-fast.svg',
  });
  static readonly SLOW_BLINKING_AMBER = this.addMember({
    id: 'slowBlinkingAmber',
    str: 'help-lights.table.light-types.slow-blinking-amber.color.title',
    title: 'help-lights.table.light-types.slow-blinking-amber.meaning.title',
    description: 'help-lights.table.light-types.slow-blinking-amber.meaning.text',
    img: 'amber-blinking-slow.svg',
  });
  static readonly SOLID_RED = this.addMember({
    id: 'solidRed',
    str: 'help-lights.table.light-types.solid-red.color.title',
    title: 'help-lights.table.light-types.solid-red.meaning.title',
    description: 'help-lights.table.light-types.solid-red.meaning.text',
    img: 'red-solid.svg',
  });

  getPicture(): string {
    return `./assets/img/troubleshooter-lights/${this.memberItem.img}`;
  }
}
