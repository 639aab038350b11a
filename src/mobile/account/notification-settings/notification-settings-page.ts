import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormRecord } from '@angular/forms';
import { type ViewWillLeave } from '@ionic/angular';
import { race, Subject, throttle, timer } from 'rxjs';
import { NotificationMediumType } from '@common/account/notification-medium-type';
import { type NotificationSetting } from '@common/account/notification-setting';
import { type NotificationMediumMapping } from '@common/account/notification-settings';
import { type UserAccount } from '@common/account/user-account';
import { UsersDataSource } from '@common/account/users-data-source';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { cloneOf } from '@common/vocabulary/clone-of';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { SharedModule } from '@mobile/components/shared-module';

const SAVE_PERIOD_MS = 1000;

type MediumGroup = ReturnType<typeof createGroup>;

/** The events that the user is notified of, by phone or by e-mail. Each change is saved at once. */
@Component({
  selector: 'app-notification-settings',
  imports: [SharedModule],
  templateUrl: './notification-settings-page.html',
  styleUrl: './notification-settings-page.scss',
})
export class NotificationSettingsPage implements ViewWillLeave {
  private readonly usersDataSource = inject(UsersDataSource);

  protected readonly pageName = 'notification-settings';
  protected readonly NotificationMediumTypeEnum = NotificationMediumType;
  /** In the order in which they are shown. Empty until the account has been read. */
  protected readonly notificationsMap = signal(new Map<NotificationSetting, MediumGroup>());

  private readonly notificationsFormRecord = new FormRecord<MediumGroup>({});
  /** The account as the cloud has it. */
  private user!: UserAccount;
  /**
   * The account as it will be after all writes that are under way. Changes are compared with it, so that switching
   * something back before the cloud has answered is saved, too.
   */
  private expected!: UserAccount;
  private readonly left = new Subject<void>();

  constructor() {
    this.usersDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed())
      .subscribe((user) => this.show(user));
  }

  /** Sends changes that are waiting for the next save. */
  ionViewWillLeave(): void {
    this.left.next();
  }

  private show(user: UserAccount): void {
    this.user = this.expected = user;
    const groups = new Map(
      user.notificationSettingsMapping.map((mapping) => [mapping.notificationSettingsEnum, createGroup(mapping)]),
    );
    groups.forEach((group, setting) => this.notificationsFormRecord.addControl(setting.getId()!, group));
    this.notificationsMap.set(groups);
    this.notificationsFormRecord.valueChanges
      .pipe(throttle(() => race(timer(SAVE_PERIOD_MS), this.left), { leading: true, trailing: true }))
      .subscribe(() => this.save());
  }

  private save(): void {
    const sent = this.notificationsFormRecord.getRawValue();
    const edited = this.expected.clone();
    for (const mapping of edited.notificationSettingsMapping) {
      Object.assign(mapping, this.notificationsMap().get(mapping.notificationSettingsEnum)?.getRawValue());
    }
    const [before, after] = [this.expected, edited].map((user) => user.prepareData());
    // Nothing has changed if a switch was turned on and off again between two saves.
    if (isDeepEqual(before, after)) {
      return;
    }
    this.expected = edited;
    const conclude = () => {
      if (this.expected === edited) {
        this.expected = this.user;
        this.putBack(sent);
      }
    };
    this.usersDataSource.update(Object.assign(cloneOf(before), after), { inBackground: true }).subscribe({
      next: (user) => {
        this.user = user;
        conclude();
      },
      error: () => setTimeout(conclude, AbstractNotificationDisplay.DATA_REFRESH_DELAY),
    });
  }

  /** Shows what the cloud has, unless the user has made another change. That one is saved next. */
  private putBack(sent: unknown): void {
    if (isDeepEqual(sent, this.notificationsFormRecord.getRawValue())) {
      for (const { notificationSettingsEnum, isMobileEnabled, isEmailEnabled } of this.user
        .notificationSettingsMapping) {
        const group = this.notificationsMap().get(notificationSettingsEnum);
        group?.setValue({ isMobileEnabled, isEmailEnabled }, { emitEvent: false });
      }
    }
  }
}

const createGroup = ({ isMobileEnabled, isEmailEnabled }: NotificationMediumMapping) =>
  new FormGroup({
    isMobileEnabled: new FormControl(isMobileEnabled, { nonNullable: true }),
    isEmailEnabled: new FormControl(isEmailEnabled, { nonNullable: true }),
  });
