/*
 * Edits the name and password of the first network in a form that starts with the values in the
 * setup data and writes each change back to it. Leaving the page and coming back therefore keeps
 * the input. The topology, read once at construction, decides whether a password is validated.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NetworkTopology } from '@common/sites/network-topology';
import { NetworkValidators } from '@common/validation/network-validators';
import { fromControl } from '@mobile/components/forms/from-control';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/** Asks for the name and password of the first network of a new site. */
@Component({
  selector: 'app-create-network',
  imports: [InitialSetupFrameModule],
  templateUrl: './create-network-page.html',
})
export class CreateNetworkPage {
  private readonly stepBaseService = inject(InitialSetupStepService);
  private readonly setup = this.stepBaseService.cacheData;

  protected readonly usePsk = this.setup.topology !== NetworkTopology.WIRED;
  protected readonly limits = {
    name: WirelessNetwork.NETWORK_NAME_MAX_LENGTH,
    password: WirelessNetwork.NETWORK_PSK_MAX_LENGTH,
    shortestPassword: WirelessNetwork.NETWORK_PSK_MIN_LENGTH,
  };
  /**
   * On a wired site the password control exists but has no validators, so the validity of the form
   * depends on the name alone. With nonNullable, a reset restores the initial values instead of
   * null.
   */
  protected readonly form = new FormGroup({
    networkNameControl: new FormControl(this.setup.networkName, {
      nonNullable: true,
      validators: NetworkValidators.getNetworkNameValidators(),
    }),
    networkPasswordControl: new FormControl(this.setup.networkPassword, {
      nonNullable: true,
      validators: this.usePsk ? NetworkValidators.getPreSharedKeyValidation() : [],
    }),
  });
  protected readonly isInvalid = fromControl(this.form, ({ invalid }) => invalid);
  protected readonly nameError = fromControl(this.form.controls.networkNameControl, ({ errors }) =>
    NetworkValidators.getNetworkNameErrorStr(errors),
  );
  protected readonly passwordError = fromControl(this.form.controls.networkPasswordControl, ({ errors }) =>
    NetworkValidators.getPreSharedKeyErrorStr(errors),
  );

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.NETWORK);
    // Takes the subscription down with the page; without an argument, takeUntilDestroyed() works
    // only in an injection context such as this constructor. Values are stored even while they are
    // invalid, so code that reads the setup data can't take them as validated.
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      // The raw value includes disabled controls, which the emitted value would leave out.
      const { networkNameControl, networkPasswordControl } = this.form.getRawValue();
      this.setup.networkName = networkNameControl;
      this.setup.networkPassword = networkPasswordControl;
    });
  }
}
