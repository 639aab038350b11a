/*
 * Shows the controls of a RadiusServerForm owned by the parent and turns their errors into texts.
 * Values go straight from the fields into the form's controls, so this component has no output.
 * Form state is not made of signals, so the form's events are turned into one, which makes the
 * error texts recalculate. Read-only mode leaves out the secret and the numbers, and folding hides
 * the numbers until the user opens them; in both cases the controls stay in the form and still
 * count for its validity.
 */
import { booleanAttribute, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { RadiusServer } from '@common/networks/radius-server';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { InputFieldComponent } from '@mobile/components/forms/input-field-component';
import { type RadiusServerForm, radiusServerRanges } from './radius-server-form';

/**
 * The order here is the order on screen. Each name has to be a key of the form's controls, of
 * radiusServerRanges and of the errors below; "as const" keeps the names as literal types, so that
 * the compiler checks the lookups in the template.
 */
const numbers = [
  { name: 'timeout', id: 'server-timeout', label: 'authentication-servers.label-server-timeout' },
  { name: 'retryCount', id: 'retry-count', label: 'authentication-servers.label-retry-count' },
  { name: 'authPort', id: 'authentication-port', label: 'authentication-servers.label-authentication-port' },
  { name: 'accountingPort', id: 'accounting-port', label: 'authentication-servers.label-accounting-port' },
] as const;

/** The fields of one RADIUS server. Operators see only its address. */
@Component({
  selector: 'app-radius-server-fields',
  imports: [InputFieldComponent, ReactiveFormsModule, TranslatePipe],
  host: { class: 'rows' },
  template: `
    <app-input-field
      inputmode="url"
      [id]="idPrefix() + '-server-host-input-field'"
      [label]="
        server().byHostname ? 'authentication-servers.label-server-host' : 'authentication-servers.label-server-ip'
      "
      [formControl]="server().controls.serverHost"
      [maxCount]="hostMaxLength"
      [errorMsg]="errors().serverHost"
      [readonly]="readonly()"
    />
    @if (!readonly()) {
      <app-input-field
        type="password"
        label="authentication-servers.label-shared-secret"
        [id]="idPrefix() + '-shared-secret-input-field'"
        [formControl]="server().controls.sharedSecret"
        [maxCount]="secretMaxLength"
        [errorMsg]="errors().sharedSecret"
      />
      @if (isFolded()) {
        <div class="row">
          <button type="button" class="link-text" (click)="isFolded.set(false)">
            {{ 'guest-portal.external.more-radius-parameters-label' | translate }}
          </button>
        </div>
      }
      @for (number of isFolded() ? [] : numbers; track number.name) {
        @if (number.name !== 'accountingPort' || isAccountingEnabled()) {
          <app-input-field
            inputmode="numeric"
            [id]="idPrefix() + '-' + number.id"
            [label]="number.label"
            [formControl]="server().controls[number.name]"
            [errorMsg]="errors()[number.name]"
          />
        }
      }
    }
  `,
  styles: ':host { display: block; }',
})
export class RadiusServerFieldsComponent {
  readonly server = input.required<RadiusServerForm>();
  /** Put in front of the ids of all fields. */
  readonly idPrefix = input.required<string>();
  /**
   * Decides only whether the accounting port field shows; its control exists either way.
   */
  readonly isAccountingEnabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Whether only the address and the secret show until the user asks for more. */
  readonly folds = input(false, { transform: booleanAttribute });
  /**
   * Starts as the value of folds and can be set to false by the button. If folds itself changes
   * later, the user's choice is dropped and the new value applies.
   */
  protected readonly isFolded = linkedSignal(() => this.folds());

  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly numbers = numbers;
  protected readonly hostMaxLength = RadiusServer.RADIUS_SERVER_HOST_MAX_LENGTH;
  protected readonly secretMaxLength = RadiusServer.RADIUS_SHARED_SECRET_MAX_LENGTH;

  /**
   * Follows the events of the current form. If the parent passes another form, switchMap leaves
   * the old one and listens to the new one.
   */
  private readonly formEvents = toSignal(toObservable(this.server).pipe(switchMap(({ events }) => events)));
  protected readonly errors = computed(() => {
    // Read only to register the dependency. Without it the texts would be calculated again only
    // when another form is passed, not when the user types.
    this.formEvents();
    const { byHostname, controls } = this.server();
    return {
      serverHost: NetworkValidators.getRadiusHostErrorStr(controls.serverHost, byHostname),
      sharedSecret: NetworkValidators.getRadiusSharedSecretErrorStr(controls.sharedSecret.errors),
      timeout: this.getRangeErrorStr('timeout'),
      retryCount: this.getRangeErrorStr('retryCount'),
      authPort: this.getRangeErrorStr('authPort'),
      accountingPort: this.getRangeErrorStr('accountingPort'),
    };
  });

  /**
   * Gives an empty string for a valid number. Any error on the control leads to the range text,
   * whatever its kind. For a range of [1, 10], the translated text would be filled in with min 1
   * and max 10.
   */
  private getRangeErrorStr(name: keyof typeof radiusServerRanges): string {
    if (!this.server().controls[name].errors) {
      return '';
    }
    const [min, max] = radiusServerRanges[name];
    // A plain lookup at this moment and not a signal, so a change of language alone does not
    // recalculate the text; the next form event does.
    const text = this.translateService.instant(CustomValidators.Errors.RANGE.str) as string;
    return this.replacePipe.transform(text, { min, max });
  }
}
