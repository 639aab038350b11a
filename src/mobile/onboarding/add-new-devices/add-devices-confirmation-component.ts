/*
 * Lists the devices and device stacks found, and narrows the flow data down to those the user
 * ticks. Each tick replaces the set of selected candidates, from which the size warning and the
 * state of the accept button are computed. Accepting filters the lists in the given FlowData
 * object itself, so whoever opened the popup finds the selection there.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { AvailableDeviceStack } from '@common/onboarding/available-device-stack';
import { type DiscoveredDevice } from '@common/onboarding/discovered-device';
import { type FlowData } from '@common/onboarding/flow-data';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { PluralService } from '@mobile/components/plural-service';
import { type PopupContent } from '@mobile/components/popups/popup-content';
import { SharedModule } from '@mobile/components/shared-module';

type Candidate = DiscoveredDevice | AvailableDeviceStack;

/**
 * TypeScript infers a type guard from this check, which lets warningMessage read the devices of a
 * stack.
 */
const isStack = (candidate: Candidate) => candidate instanceof AvailableDeviceStack;

/** Asks the user which of the devices found shall be added to the site. At first, none is selected. */
@Component({
  selector: 'app-add-devices-confirmation',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="popoverContent">
      <div [innerHTML]="candidates().length | i18nPlural: confirmMessageMapping"></div>
      <div class="rows">
        @for (candidate of candidates(); track candidate) {
          <app-checkbox-block
            [label]="
              isStack(candidate)
                ? ('device-stack.name' | translate | replace: { deviceSerialNumber: candidate.serialNumber })
                : candidate.serialNumber
            "
            (valueChange)="select(candidate, $event)"
          />
        }
      </div>
      @if (warningMessage()) {
        <app-warning-row role="alert" padding="" iconType="alert" [text]="warningMessage()" />
      }
    </app-popups>
  `,
  styles: `
    .rows {
      border-top: 1px solid var(--line);
      color: var(--text);
      text-align: start;
    }

    /* Says why the devices can't be accepted, so it stays in sight below a long list, unless the text is so large that
       it would cover the list. */
    @container app (min-height: 56rem) {
      app-warning-row {
        position: sticky;
        bottom: 0;
        z-index: 3; /* above the toolkit's check boxes */
        padding-top: 1rem;
        background: var(--surface);
      }
    }
  `,
})
export class AddDevicesConfirmationComponent {
  /** The id of the button that confirms the selection. */
  static readonly ACCEPT_ID = 'popup-confirm.button-accept';

  /** Contains the devices found. After the confirmation, it contains only the selected ones. */
  readonly flowData = input.required<FlowData>();

  private readonly capabilitiesService = inject(CapabilitiesService);

  protected readonly isStack = isStack;
  protected readonly confirmMessageMapping = inject(PluralService).createPluralMapping(
    'extend-devices-list.popup-confirm.message',
  );
  protected readonly candidates = computed((): Candidate[] => {
    const { devices = [], deviceStacks = [] } = this.flowData();
    return [...devices, ...deviceStacks];
  });
  private readonly selected = signal<ReadonlySet<Candidate>>(new Set());
  /**
   * Stays 0 until the inventory has been read, or if that fails. Until then, only the selected
   * devices count towards the limit.
   */
  private readonly siteDeviceCount = signal(0);
  /**
   * A stack counts with all its devices. With 22 devices on the site and a maximum of 25, a stack
   * of 2 and a single device still fit, since 22 + 3 = 25; one more device brings up the warning.
   */
  protected readonly warningMessage = computed(() => {
    const counts = [...this.selected()].map((candidate) => (isStack(candidate) ? candidate.devices.length : 1));
    const count = counts.reduce((sum, each) => sum + each, 0);
    const isOverLimit = count > 0 && count + this.siteDeviceCount() > this.capabilitiesService.maxDevicesNumber;
    return isOverLimit ? 'extend-devices-list.exceed-limit' : '';
  });

  private readonly canAccept = computed(() => this.selected().size > 0 && !this.warningMessage());
  /**
   * Must come after canAccept, which createContent() reads from the instance straight away.
   */
  protected readonly popoverContent = this.createContent();

  constructor() {
    // The empty error handler keeps a failed request from being reported as an unhandled error.
    inject(InventoryDataSource)
      .getOnce()
      .pipe(takeUntilDestroyed())
      .subscribe({ next: ({ deviceCount }) => this.siteDeviceCount.set(deviceCount), error: () => {} });
  }

  protected select(candidate: Candidate, isSelected: boolean): void {
    // Copies the set, because a signal doesn't notify its readers if it is given the same object
    // again.
    const selected = new Set(this.selected());
    if (isSelected) {
      selected.add(candidate);
    } else {
      selected.delete(candidate);
    }
    this.selected.set(selected);
  }

  private createContent(): PopupContent {
    // Taken out as a constant, because inside the getter below "this" is the button and not the
    // component.
    const { canAccept } = this;
    return {
      title: 'popup-confirm.title',
      descriptionMaxHeight: 500,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        {
          id: AddDevicesConfirmationComponent.ACCEPT_ID,
          text: 'popup-confirm.button-accept',
          // A getter, so each read gives the current state; a plain property would keep the value
          // from construction, when nothing is selected.
          get isEnabled() {
            return canAccept();
          },
          handler: () => this.accept(),
        },
      ],
    };
  }

  /**
   * Compares by object identity, so the lists must still hold the objects that were shown. If A, B
   * and a stack S were found and B and S are ticked, devices becomes [B] and deviceStacks [S]. A
   * missing list stays undefined.
   */
  private accept(): void {
    const flowData = this.flowData();
    flowData.devices = flowData.devices?.filter((device) => this.selected().has(device));
    flowData.deviceStacks = flowData.deviceStacks?.filter((stack) => this.selected().has(stack));
  }
}
