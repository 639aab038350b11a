/*
 * Shows a toggle for each available social login and acts as a form control whose value is the
 * array of logins switched on. The form sets that array through writeValue, and a toggle builds a
 * new one and passes it to choose(). Which logins are offered depends on showAsianSocialLogins.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { SocialLogin } from '@common/guest-portal/social-login';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { FormBlock } from '@mobile/components/forms/form-block';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { TranslatePipe } from '@ngx-translate/core';

/** Chooses the social accounts with which guests can sign in. */
@Component({
  selector: 'app-social-login-selector',
  imports: [IonToggle, TranslatePipe],
  providers: [provideValueAccessor(() => SocialLoginSelectorComponent)],
  host: { class: 'rows' },
  template: `
    @for (login of availableSocialLogins(); track login) {
      <div class="row">
        <img alt="" [src]="login.getImg()" />
        <span class="grow">{{ login.getStr() | translate }}</span>
        <ion-toggle
          [id]="'social-login-selector-' + login.getId() + '-toggle'"
          [attr.aria-label]="login.getStr() | translate"
          [checked]="isOn(login)"
          (ionChange)="onSocialLoginStateChange(login, $event.detail.checked)"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    img {
      width: min(2.8rem, 36px);
    }

    /* In very large text, the names take the whole width. */
    @container (width < 18rem) {
      .row {
        flex-wrap: wrap;
      }

      .grow {
        flex-basis: 60%;
      }
    }
  `,
})
export class SocialLoginSelectorComponent extends FormBlock<SocialLogin[]> {
  /**
   * The bare attribute in a template counts as true, thanks to booleanAttribute.
   */
  readonly showAsianSocialLogins = input(false, { transform: booleanAttribute });

  protected readonly availableSocialLogins = computed(() =>
    SocialLogin.getAvailableSocialLogins(this.showAsianSocialLogins()),
  );

  /**
   * Anything but an array, such as null, becomes an empty selection.
   */
  override writeValue(value: unknown): void {
    super.writeValue(Array.isArray(value) ? value : []);
  }

  protected isOn(login: SocialLogin): boolean {
    return !!this.value?.includes(login);
  }

  protected onSocialLoginStateChange(login: SocialLogin, isOn: boolean): void {
    // Ignores an event that reports the state already stored, so that it doesn't count as a choice
    // by the user.
    if (isOn !== this.isOn(login)) {
      // Rebuilds the selection in the order of the available logins. With A, B and C on offer and
      // only C selected, switching on A gives A, C. Selected logins that are no longer on offer
      // drop out at this point.
      this.choose(this.availableSocialLogins().filter((each) => (each === login ? isOn : this.isOn(each))));
    }
  }
}
