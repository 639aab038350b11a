/*
 * Collects the devices and stacks from which a test can start, lets the user pick one and enter a
 * destination, and starts the test through ConnectivityTestService. inProgress locks the start
 * until both lists have been read, and again while a start is running. The state of the form isn't
 * a signal, so its events are turned into one on which the computed values depend. After a
 * successful start the state page opens, with the source in its query parameters.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, forkJoin } from 'rxjs';
import { DeviceEntity } from '@common/devices/device-entity';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { sitePath } from '@common/session/site-path';
import { CustomValidators } from '@common/validation/custom-validators';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ConnectivityTestService, type TestSource } from './connectivity-test-service';

/** Asks for the source and the destination of a connectivity test. */
@Component({
  selector: 'app-connectivity-test',
  imports: [SharedModule],
  templateUrl: './connectivity-test-page.html',
  styles: 'app-loading-spinner { min-height: 0; }',
})
export class ConnectivityTestPage {
  private readonly connectivityTestService = inject(ConnectivityTestService);
  /**
   * Needed in onStartTest, which runs outside the injection context, where takeUntilDestroyed
   * can't find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly isShown = isPageShown();
  private readonly sitePath = sitePath(inject(SITE_ID));

  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly HOSTNAME_MAX_LENGTH = CustomValidators.HOSTNAME_MAX_LENGTH;

  private readonly entities = signal<DeviceEntity[]>([]);
  protected readonly deviceEntityList = computed(() => this.entities().map(({ id, name }) => ({ id, value: name })));
  protected readonly inProgress = signal(true);
  protected readonly errorKey = signal('');

  /**
   * Disabled until the sources are known. A disabled control doesn't count for the validity of its
   * form, so until then the form can be valid without a source, and it is inProgress that prevents
   * a start.
   */
  private readonly sourceDevice = new FormControl(
    { value: '', disabled: true },
    { nonNullable: true, validators: Validators.required },
  );
  private readonly destinationAddress = new FormControl(this.connectivityTestService.lastDestinationAddress ?? '', {
    nonNullable: true,
    validators: [Validators.required, CustomValidators.validateHostnameOrIp],
  });
  protected readonly form = new FormGroup({
    sourceDevice: this.sourceDevice,
    destinationAddress: this.destinationAddress,
  });
  private readonly formEvents = toSignal(this.form.events);
  protected readonly isValid = computed(() => {
    // Read only for the dependency. Without this call the result would be computed once and never
    // again.
    this.formEvents();
    return this.form.valid;
  });
  protected readonly destinationError = computed(() => {
    this.formEvents();
    return CustomValidators.getErrorStr(this.destinationAddress.errors);
  });

  constructor() {
    // Marks the empty field as changed, so that it shows from the start what it needs.
    this.destinationAddress.markAsDirty();
    const wanted: unknown = inject(ActivatedRoute).snapshot.queryParams['deviceEntityId'];
    // forkJoin answers once, after both sources have completed, so devices and stacks get into the
    // list together and are sorted as one.
    forkJoin([inject(InventoryDataSource).getFirstAnswer(), inject(DeviceStackDataSource).getFirstAnswer()])
      .pipe(takeUntilDestroyed())
      .subscribe(([devices, { deviceStackList }]) => {
        const sources: DeviceEntity[] = [
          ...devices.getDeviceList().filter((device) => device.canShowNetworkDiagnostics()),
          ...deviceStackList.filter((stack) => stack.hasActiveMember()),
        ].sort(DeviceEntity.byNameComparator);
        this.entities.set(sources);
        // Without an id in the query the first source by name is chosen. An id that isn't among
        // the sources selects nothing: the value is then empty, the required field is invalid, and
        // the user has to choose.
        const chosen = wanted ? sources.find(({ id }) => id === wanted) : sources[0];
        this.sourceDevice.enable();
        this.sourceDevice.setValue(chosen?.id ?? '');
        this.inProgress.set(false);
      });
  }

  protected onStartTest(): void {
    const entity = this.entities().find(({ id }) => id === this.sourceDevice.value);
    if (!entity || !this.form.valid || this.inProgress()) {
      return;
    }
    const { value: destination } = this.destinationAddress;
    // Has exactly one of the two keys and later serves as the query parameters as well: a stack
    // with the id tower leads to deviceStackId=tower.
    const source: TestSource = entity.isStack() ? { deviceStackId: entity.id } : { deviceId: entity.id };
    this.errorKey.set('');
    // Blocks a second start. The finalize below releases it after success and failure alike.
    this.inProgress.set(true);
    this.connectivityTestService
      .startTest(source, destination)
      .pipe(
        finalize(() => this.inProgress.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => {
          // The test has started in any case, but a user who has left the page stays where they
          // are.
          if (this.isShown()) {
            void this.navController.navigateForward(`${this.sitePath}/connectivity-test/state`, {
              queryParams: source,
            });
          }
        },
        error: (error: unknown) => {
          this.logger.error(`Failed to start connectivity test to destination ${destination}: ${logText(error)}`);
          this.errorKey.set('connectivity-test.connectivity-test-failure');
        },
      });
  }
}
