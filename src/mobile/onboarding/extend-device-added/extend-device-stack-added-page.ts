/*
 * Fills in the shared confirmation page for a stack; the behaviour comes from the base class, and
 * the template is a file of its own.
 */
import { Component } from '@angular/core';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendAddedBase } from './extend-added-base';

@Component({
  selector: 'app-extend-device-stack-added',
  imports: [SharedModule],
  templateUrl: './extend-added-page.html',
  styleUrl: './extend-added-page.scss',
})
export class ExtendDeviceStackAddedPage extends ExtendAddedBase {
  protected readonly pageName = 'extend-device-stack-added';
  protected readonly step = ExtendNetworkStep.DEVICE_STACK_ADDED;
  /**
   * Works as an initializer because the base class has set `deviceEntity` by then.
   */
  protected readonly deviceName = this.deviceEntity.name;
}
