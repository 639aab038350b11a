/*
 * Supplies texts, header and action for a page that dissolves the stack currently open, on top of
 * RemoveBase, whose fill, confirm and remove it calls. The action reads the stack, asks for
 * confirmation, and builds the delete request only in the callback of that popup. It hands the
 * request to remove together with the way back to the inventory.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { openDeviceStack } from '@mobile/site-services/open-device-stack';
import { SITE_ID } from '@mobile/site-services/site-id';
import { RemoveBase } from './remove-base';

const TEXTS = 'device-stack-details.actions.remove-stack';

/** Dissolves a stack into single switches. */
@Component({
  selector: 'app-remove',
  imports: [SharedModule],
  templateUrl: './remove-page.html',
})
export class RemoveStackPage extends RemoveBase {
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly navController = inject(NavController);

  protected readonly pageName = 'remove';
  protected readonly title = `${TEXTS}.name`;
  protected readonly text = `${TEXTS}.description`;
  protected readonly buttonText = `${TEXTS}.button-label`;
  protected readonly pathBefore = `${sitePath(inject(SITE_ID))}/tabs/inventory`;
  private readonly deviceStack = openDeviceStack();

  /**
   * The header and the action assert that the stack exists, so they may be used only while this is
   * true.
   */
  protected override readonly isKnown = computed(() => !!this.deviceStack());
  protected override readonly header = computed(() => ({
    title: this.fill(`${TEXTS}.header`, { stackName: this.deviceStack()!.name }),
    iconClass: 'kob-unstack',
  }));

  protected async onActionClick(): Promise<void> {
    // Read before the popup opens, so the stack deleted is the one named in the question.
    const { id, name } = this.deviceStack()!;
    await this.confirm(`${TEXTS}.popup.details`, { stackName: name }, () => {
      void this.remove(this.deviceStackDataSource.delete({ id }), {
        duration: 5000,
        failureText: 'Delete stack failed',
        leave: () => this.navController.navigateBack(this.pathBefore),
      });
    });
  }
}
