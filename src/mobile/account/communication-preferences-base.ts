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

/** Whether the user wants to hear of offers, and in which country; each change is saved at once. */
export abstract class CommunicationPreferencesBase {
  protected readonly usersDataSource = inject(UsersDataSource);
  protected readonly customerCountryDataSource = inject(CustomerCountryDataSource);
  private readonly destroyRef = inject(DestroyRef);

  /** As the cloud holds it. */
  readonly user = signal<UserAccount | undefined>(undefined);
  readonly countries = signal<CountryCode[]>([]);
  readonly promotionalOffersEmailEnabled = signal(false);
  readonly selectedCountryCodeId = signal<string | undefined>(undefined);
  /** The choice that the cloud has, or gets next. */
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
    // Not bound to the page: a change made just before leaving counts.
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

  /** What the user has chosen since the request stays on screen. */
  private initUser(user: UserAccount, choice: Choice | undefined): void {
    this.user.set(user);
    if (choice === this.saved) {
      this.saved = { offers: user.promotionalOffersEmailEnabled, country: user.countryCode?.getId() };
      this.promotionalOffersEmailEnabled.set(this.saved.offers);
      this.selectedCountryCodeId.set(this.saved.country);
    }
  }
}
