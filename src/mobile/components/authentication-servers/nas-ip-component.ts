/*
 * Lets the user choose whether a site sends its RADIUS requests from one fixed address, and edits
 * that address. The parent's settings object fills the form once at the start; from then on each
 * change of the form is written back into the same object and its validity is emitted. The address
 * is validated only while the fixed address is chosen, first by format and then against the
 * addresses in use once they have arrived. Where gateway configuration is supported, only an
 * explanation shows and the form is neither rendered nor given validators.
 */
import { booleanAttribute, Component, DestroyRef, inject, input, type OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import { NasIpOriginMode } from '@common/networks/nas-ip-origin-mode';
import { type NasIpSettings } from '@common/networks/nas-ip-settings';
import { type ReservedIpSubnets } from '@common/networks/reserved-ip-subnets';
import { ReservedIpSubnetsDataSource } from '@common/networks/reserved-ip-subnets-data-source';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { radioItemsOf } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';

/** The form for the address from which a site sends its RADIUS requests. It changes the settings object passed in. */
@Component({
  selector: 'app-nas-ip',
  imports: [SharedModule],
  template: `
    @if (isGatewayConfigurationSupported) {
      <p class="explanation">{{ 'nas-ip-origin-mode-enum.DEVICE_IP.description' | translate }}</p>
    } @else {
      @if (!readonly()) {
        <p class="explanation">{{ 'nas-ip.description' | translate }}</p>
      }
      <form appForm class="card" [formGroup]="nasIpForm">
        <app-radio-group-block
          formControlName="nasIpOriginMode"
          [radioItems]="nasIpRadioItems"
          [readonly]="readonly()"
          (radioChange)="onNasIpOriginModeChanged()"
        >
          <ng-template>
            @if (radiusNasSettings().useNasIpAddress) {
              <app-input-field
                id="nas-ip-Address-input-field"
                inputmode="ip-address"
                label="nas-ip.label-nas-ip-Address"
                [formControl]="nasIpForm.controls.nasIpAddress"
                [maxCount]="ipMaxLength"
                [errorMsg]="errorStr()"
                [readonly]="readonly()"
              />
            }
          </ng-template>
        </app-radio-group-block>
      </form>
    }
  `,
})
export class NasIpComponent implements OnInit {
  /**
   * The form is filled from this object once, in ngOnInit, and report() then changes it in place.
   * A different object passed later would be written to, but its values would not be loaded into
   * the form.
   */
  readonly radiusNasSettings = input.required<NasIpSettings>();
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Emits after each change whether the form is valid. */
  readonly validForm = output<boolean>();

  /**
   * Handed to takeUntilDestroyed explicitly, since ngOnInit and the radio handler run outside an
   * injection context, where it could not find the DestroyRef itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly reservedIpSubnetsDataSource = inject(ReservedIpSubnetsDataSource);

  protected readonly isGatewayConfigurationSupported = inject(CapabilitiesService).isGatewayConfigurationSupported;
  protected readonly ipMaxLength = CustomValidators.IPV4_MAX_LENGTH;
  protected readonly nasIpRadioItems = radioItemsOf(NasIpOriginMode.members);
  protected readonly nasIpForm = new FormGroup({
    nasIpOriginMode: new FormControl<string | undefined>(undefined, { nonNullable: true }),
    nasIpAddress: new FormControl<string | null>(null),
  });
  /**
   * Field initializers run from top to bottom, so this has to stay below nasIpForm.
   */
  protected readonly errorStr = fromControl(this.nasIpForm.controls.nasIpAddress, ({ errors }) =>
    NetworkValidators.getNasIpAddressErrorStr(errors),
  );
  /**
   * Undefined until the data source has answered; the validator reads it anew on each run.
   */
  private reservedIpSubnets?: ReservedIpSubnets;

  ngOnInit(): void {
    const { nasIpAddress, useNasIpAddress } = this.radiusNasSettings();
    // Filled before the subscription below, so that loading the settings neither writes them back
    // nor emits validForm.
    this.nasIpForm.setValue({ nasIpOriginMode: NasIpOriginMode.getIdFromValue(useNasIpAddress), nasIpAddress });
    this.nasIpForm.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.report());
    // A stored fixed address needs its validators from the start, since the radio handler runs
    // only when the user changes the mode.
    if (useNasIpAddress && !this.isGatewayConfigurationSupported) {
      this.setNasIpAddressValidator();
    }
  }

  /**
   * Reads the mode from the settings object and not from the form, so it relies on report() having
   * stored the new choice before the radio event arrives.
   */
  protected onNasIpOriginModeChanged(): void {
    if (this.radiusNasSettings().useNasIpAddress) {
      this.setNasIpAddressValidator();
    } else {
      // The address field is not rendered in this mode, so an error left on it would keep the form
      // invalid without the user seeing why.
      CustomValidators.unsetFormControlValidation(this.nasIpForm.controls.nasIpAddress);
    }
  }

  /** Checks the format at once, and whether the address is free as soon as the cloud has sent the addresses in use. */
  private setNasIpAddressValidator(): void {
    const { nasIpAddress } = this.nasIpForm.controls;
    // Returns null, meaning no error, while the addresses in use are unknown, so until then only
    // the format decides. As a closure over the field, it needs no replacing when the answer
    // comes.
    const isFree: ValidatorFn = (control) =>
      this.reservedIpSubnets ? NetworkValidators.getNasIpAddressValidator(this.reservedIpSubnets)(control) : null;
    CustomValidators.setIpV4Validation(nasIpAddress, isFree);
    this.reservedIpSubnetsDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((reservedIpSubnets) => {
        this.reservedIpSubnets = reservedIpSubnets;
        // An arriving answer does not run validators by itself. This call checks the present
        // address again, and the resulting valueChanges event makes report() emit the new
        // validity.
        nasIpAddress.updateValueAndValidity();
      });
  }

  /**
   * Runs on each form change, also when the form is invalid: the settings then hold the faulty
   * address, and the parent has to go by validForm. With SINGLE_IP chosen, useNasIpAddress becomes
   * true; with another mode it becomes false, while the address typed before is kept.
   */
  private report(): void {
    const { nasIpAddress, nasIpOriginMode } = this.nasIpForm.getRawValue();
    const useNasIpAddress = nasIpOriginMode === NasIpOriginMode.SINGLE_IP.getId();
    // The input signal still holds the same object afterwards, so this does not notify computed
    // values that depend on it.
    Object.assign(this.radiusNasSettings(), { nasIpAddress, useNasIpAddress });
    this.validForm.emit(this.nasIpForm.valid);
  }
}
