/*
 * Describes the days of the week with names taken from the date library rather than from the
 * translations. The names are filled in for all days at once, either when one is first asked for
 * or when `updateMemberValues` is called. Setting up the members therefore needs no loaded date
 * library, but asking for a name does.
 */
import { type ApiWeekday } from './api-enums';
import { BaseEnum, type MemberItem } from './base-enum';
import { moment } from './time';

interface WeekdayItem extends MemberItem<ApiWeekday> {
  /** Monday is 1, Sunday 7. */
  readonly value: number;
  /**
   * A translation key, unlike the names below.
   */
  readonly strPlural: string;
  /** The names are texts in the display language, not translation keys. */
  str?: string;
  strInSentence?: string;
  abbreviation?: string;
}

export class Weekday extends BaseEnum<WeekdayItem> {
  static readonly members: Weekday[] = [];
  static readonly MONDAY = this.addMember({ apiId: 'monday', value: 1, strPlural: 'day-enum.monday.plural' });
  static readonly TUESDAY = this.addMember({ apiId: 'tuesday', value: 2, strPlural: 'day-enum.tuesday.plural' });
  static readonly WEDNESDAY = this.addMember({ apiId: 'wednesday', value: 3, strPlural: 'day-enum.wednesday.plural' });
  static readonly THURSDAY = this.addMember({ apiId: 'thursday', value: 4, strPlural: 'day-enum.thursday.plural' });
  static readonly FRIDAY = this.addMember({ apiId: 'friday', value: 5, strPlural: 'day-enum.friday.plural' });
  static readonly SATURDAY = this.addMember({ apiId: 'saturday', value: 6, strPlural: 'day-enum.saturday.plural' });
  static readonly SUNDAY = this.addMember({ apiId: 'sunday', value: 7, strPlural: 'day-enum.sunday.plural' });

  /** Call this when the display language has changed. */
  static updateMemberValues(): void {
    // The library's lists begin with Sunday in this call, whatever the language, so Sunday's 7
    // becomes index 0 and Monday's 1 stays 1.
    const names = moment.weekdays();
    const abbreviations = moment.weekdaysMin();
    for (const { memberItem } of this.members) {
      const name = names[memberItem.value % 7];
      // Some languages write weekdays in lower case: "lundi" becomes "Lundi" here, while
      // `strInSentence` keeps the library's spelling.
      memberItem.str = name.charAt(0).toUpperCase() + name.slice(1);
      memberItem.strInSentence = name;
      memberItem.abbreviation = abbreviations[memberItem.value % 7];
    }
  }

  /** The name as it stands alone, in a row or a title. */
  override getStr(): string {
    return this.withNames().str!;
  }

  /** "lundi" rather than "Lundi". */
  getStrInSentence(): string {
    return this.withNames().strInSentence!;
  }

  override getAbbreviation(): string {
    return this.withNames().abbreviation!;
  }

  getPlural(): string {
    return this.memberItem.strPlural;
  }

  getValue(): number {
    return this.memberItem.value;
  }

  private withNames(): WeekdayItem {
    // `str` stands for all three names, since they are set together. Once filled they are not
    // renewed here, so a new language needs an explicit update.
    if (!this.memberItem.str) {
      Weekday.updateMemberValues();
    }
    return this.memberItem;
  }
}
