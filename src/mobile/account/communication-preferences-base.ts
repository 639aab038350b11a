import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, switchMap, timer } from 'rxjs';
import { CustomerCountryDataSource } from '@common/account/customer-country-data-source';
import { UsersDataSource } from '@common/account/users-data-source';
import { type UserAccount } from '@common/account/user-account';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { CountryCode } from '@common/vocabulary/country-code';
import { isDeepEqual } from '@common/vocabulary/deep-equal';

interface Choice {
  offers: boolean;
  country?: string;
}

/** Whether the user wants to get offers, and their country. Each change is saved at once. */
export abstract class CommunicationPreferencesBase {
  protected readonly usersDataSource = inject(UsersDataSource);
  protected readonly customerCountryDataSource = inject(CustomerCountryDataSource);
  private readonly destroyRef = inject(DestroyRef);

  /** The account as the cloud has it. */
  readonly user = signal<UserAccount | undefined>(undefined);
  readonly countries = signal<CountryCode[]>([]);
  readonly promotionalOffersEmailEnabled = signal(false);
  readonly selectedCountryCodeId = signal<string | undefined>(undefined);
  /** The choice that was last saved or is being saved. */
  private saved?: Choice;

  constructor() {
    this.customerCountryDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((country) => this.countries.set(country.getSupportedCountryCodesSorted()));
    this.retrieveUser();
  }

  saveChanges(): void {
    const choice = { offers: this.promotionalOffersEmailEnabled(), country: this.selectedCountryCodeId() };
    if (isDeepEqual(choice, this.saved)) {
      return;
    }
    this.saved = choice;
    // The write goes on after the page was left, so that a change made just before isn't lost.
    this.usersDataSource
      .update(
        {
          promotionalOffersEmailEnabled: choice.offers,
          countryCode: CountryCode.fromId(choice.country)?.getApiId(),
        },
        { inBackground: true },
      )
      .subscribe({
        next: (user) => this.initUser(user, choice),
        error: () => this.retrieveUser(AbstractNotificationDisplay.DATA_REFRESH_DELAY),
      });
  }

  protected retrieveUser(delay = 0): void {
    timer(delay)
      .pipe(
        switchMap(() => {
          const { saved } = this;
          return this.usersDataSource.getFirstAnswer().pipe(map((user) => this.initUser(user, saved)));
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** Shows the user's account. If the user has changed something since it was requested, their choice stays. */
  private initUser(user: UserAccount, choice: Choice | undefined): void {
    this.user.set(user);
    if (choice === this.saved) {
      this.saved = { offers: user.promotionalOffersEmailEnabled, country: user.countryCode?.getId() };
      this.promotionalOffersEmailEnabled.set(this.saved.offers);
      this.selectedCountryCodeId.set(this.saved.country);
    }
  }
}
