import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, switchMap, timer } from 'rxjs';
import { CustomerCountryDataSource } from '@common/account/customer-country-data-source';
import { UsersDataSource } from '@common/account/users-data-source';
import { type UserAccount } from '@common/account/user-account';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { cloneOf } from '@common/vocabulary/clone-of';
import { CountryCode } from '@common/vocabulary/country-code';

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

  constructor() {
    this.customerCountryDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((country) => this.countries.set(country.getSupportedCountryCodesSorted()));
    this.retrieveUser();
  }

  saveChanges(): void {
    const offers = this.promotionalOffersEmailEnabled();
    const country = this.selectedCountryCodeId();
    if (offers === this.user()?.promotionalOffersEmailEnabled && country === this.user()?.countryCode?.getId()) {
      return;
    }
    const isLatest = this.rememberChoice();
    // What was sent counts as known: who changes it back must be heard too.
    this.user.update(
      (user) =>
        user &&
        Object.assign(cloneOf(user), {
          promotionalOffersEmailEnabled: offers,
          countryCode: CountryCode.fromId(country),
        }),
    );
    // Not bound to the page: a change made just before leaving counts.
    this.usersDataSource
      .update(
        { promotionalOffersEmailEnabled: offers, countryCode: CountryCode.fromId(country)?.getApiId() },
        { inBackground: true },
      )
      .subscribe({
        next: (user) => this.initUser(user, isLatest()),
        error: () => this.retrieveUser(AbstractNotificationDisplay.DATA_REFRESH_DELAY),
      });
  }

  protected retrieveUser(delay = 0): void {
    timer(delay)
      .pipe(
        switchMap(() => {
          const isLatest = this.rememberChoice();
          return this.usersDataSource.getFirstAnswer().pipe(map((user) => this.initUser(user, isLatest())));
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** What the user has chosen since the request stays on screen. */
  private initUser(user: UserAccount, isLatest: boolean): void {
    if (isLatest) {
      this.user.set(user);
      this.promotionalOffersEmailEnabled.set(user.promotionalOffersEmailEnabled);
      this.selectedCountryCodeId.set(user.countryCode?.getId());
    }
  }

  /** Tells later whether the choice is still the same. */
  private rememberChoice(): () => boolean {
    const offers = this.promotionalOffersEmailEnabled();
    const country = this.selectedCountryCodeId();
    return () => offers === this.promotionalOffersEmailEnabled() && country === this.selectedCountryCodeId();
  }
}
