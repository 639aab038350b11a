/*
 * Creates a wireless network from the site's default one, with the name and password that the user
 * types. The form feeds the signals for its errors and validity, while isContinueEnabled tells
 * whether a creation is under way. finish() runs the whole path in one pipe: read the template,
 * fill in the answers, create the network, go to the next step. Success and failure both end in
 * finalize(), which enables the button again.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { type ViewWillEnter } from '@ionic/angular';
import { DefaultWirelessNetworkDataSource } from '@common/networks/default-wireless-network-data-source';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { SILENTLY } from '@common/session/resource-reader';
import { NetworkValidators } from '@common/validation/network-validators';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { filter, finalize, map, type Observable, switchMap } from 'rxjs';
import { onBackKey } from '@mobile/components/back-key';
import { fromControl } from '@mobile/components/forms/from-control';
import { SharedModule } from '@mobile/components/shared-module';
import { onceShown } from '@mobile/components/while-shown';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Asks for the name and password of the site's first wireless network. */
@Component({
  selector: 'app-extend-network-wireless',
  imports: [SharedModule],
  templateUrl: './extend-network-wireless-page.html',
})
export class ExtendNetworkWirelessPage implements ViewWillEnter {
  private readonly defaultWirelessNetworkDataSource = inject(DefaultWirelessNetworkDataSource);
  private readonly destroyRef = inject(DestroyRef);
  private readonly logger = inject(LoggerService);
  private readonly networkDataSource = inject(NetworkDataSource);
  private readonly onceShown = onceShown();
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  protected readonly pageName = 'extend-network-wireless';
  protected readonly limits = {
    name: WirelessNetwork.NETWORK_NAME_MAX_LENGTH,
    password: WirelessNetwork.NETWORK_PSK_MAX_LENGTH,
    shortestPassword: WirelessNetwork.NETWORK_PSK_MIN_LENGTH,
  };
  /**
   * Both controls are nonNullable, so their values are strings and never null, which
   * createNetwork() relies on.
   */
  protected readonly networkForm = new FormGroup({
    networkName: new FormControl('', {
      nonNullable: true,
      validators: NetworkValidators.getNetworkNameValidators(),
    }),
    networkPassword: new FormControl('', {
      nonNullable: true,
      validators: NetworkValidators.getPreSharedKeyValidation(),
    }),
  });
  protected readonly isInvalid = fromControl(this.networkForm, ({ invalid }) => invalid);
  protected readonly nameError = fromControl(this.networkForm.controls.networkName, ({ errors }) =>
    NetworkValidators.getNetworkNameErrorStr(errors),
  );
  protected readonly passwordError = fromControl(this.networkForm.controls.networkPassword, ({ errors }) =>
    NetworkValidators.getPreSharedKeyErrorStr(errors),
  );
  /**
   * False from the tap in finish() until its pipe ends, whether by success, error or the removal
   * of the page. The back key checks it too, so that it can't leave the flow while a network is
   * being created.
   */
  protected readonly isContinueEnabled = signal(true);

  constructor() {
    // Marks the empty fields as changed, so that they show from the start what they need.
    this.networkForm.markAllAsDirty();
    // The back key leaves the flow. The access point has been added already, and a network can be created later.
    onBackKey(() => this.isContinueEnabled() && void this.stepBaseService.goToStep(ExtendNetworkStep.DEVICE_LIST));
  }

  /**
   * Ionic keeps earlier pages in its stack and doesn't construct them again when the user returns.
   * Setting the step here rather than in the constructor keeps it right on each entry.
   */
  ionViewWillEnter(): void {
    this.stepBaseService.setCurrentStep(ExtendNetworkStep.WIRELESS);
  }

  protected finish(): void {
    // Set before the pipe is subscribed to, so no asynchronous gap is left in which a second tap
    // could get through.
    this.isContinueEnabled.set(false);
    this.defaultWirelessNetworkDataSource
      .getOnceCached()
      .pipe(
        map((template) => this.createNetwork(template)),
        switchMap((network) =>
          this.networkDataSource.create(network, { findOutcome: () => this.findNetwork(network) }),
        ),
        this.onceShown,
        // The button stays disabled until the next page is open. A second tap would create a second network.
        switchMap(() => this.stepBaseService.nextStep()),
        finalize(() => this.isContinueEnabled.set(true)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The error has ended the pipe, so the user stays on the page with the form as it was and
        // can try again.
        error: (error) => this.logger.error(`Failed to create the first wireless network: ${logText(error)}`),
      });
  }

  /**
   * Emits the list of networks if one of them was made from the given network. Otherwise filter()
   * drops the list, so a missing network shows as no value at all, not as false.
   */
  private findNetwork(network: WirelessNetwork): Observable<unknown> {
    return this.networkDataSource
      .getOnce(SILENTLY)
      .pipe(filter((networks) => networks.getNetworkList().some((each) => each.isMadeFrom(network))));
  }

  /**
   * Every setting but the name and password comes from the template. With the name "Cafe", the
   * result is a copy of the template whose ssid is "Cafe". The copy matters because
   * getOnceCached() may hand out the same template again on a later attempt, which must not find
   * the answers of this one in it.
   */
  private createNetwork(template: WirelessNetwork | undefined): WirelessNetwork {
    // An exception thrown inside map() becomes an error of the pipe, so finish() logs it and no
    // network is created.
    if (!template) {
      throw new Error('Failed to GET Default wireless network');
    }
    const { networkName: ssid, networkPassword: preSharedKey } = this.networkForm.getRawValue();
    return Object.assign(template.clone(), { ssid, preSharedKey });
  }
}
