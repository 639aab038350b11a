import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** Says that the traffic of ports is being copied to another port. */
@Component({
  selector: 'app-port-mirroring-activated',
  imports: [SharedModule],
  template: `
    <div class="card row">
      <i class="kob-mirroring" aria-hidden="true"></i>
      <b class="grow">{{ 'device-details.port-mirroring.activated-status-label' | translate }}</b>
    </div>
  `,
})
export class PortMirroringActivatedComponent {}
