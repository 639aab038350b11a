import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type PortTile } from '@common/ports/faceplate/port-tile';

/** A port as it looks on the device: its label, its socket, and in it what the display mode has to say. */
@Component({
  selector: 'lib-ethernet-port',
  imports: [TranslatePipe],
  host: {
    class: 'ethernet-port',
    role: 'img',
    '[class]': 'tile().portVisual',
    '[class.selected]': 'tile().selected',
    '[class.disabled]': 'tile().disabled',
    '[class.sfp-port]': 'tile().isSfpPort',
    '[class.label-at-bottom]': 'tile().labelAtBottom',
    '[attr.aria-label]': 'description()',
  },
  template: `
    <span class="ethernet-port-label" [style.background-color]="tile().port.getPortLabelColor()">
      {{ tile().port.portLabel | translate }}
    </span>
    <span
      class="ethernet-port-content"
      [class]="tile().portContentClass"
      [class.ethernet-port-empty]="tile().isPortEmpty"
    >
      <span class="ethernet-port-icon" [class]="tile().portIconClass">{{ tile().portIconContent }}</span>
    </span>
  `,
  styleUrl: './ethernet-port-component.scss',
})
export class EthernetPortComponent {
  readonly tile = input.required<PortTile>();

  /** "Port 5, Lobby ceiling, 1 Gbps / full duplex, Uplink". */
  protected readonly description = computed(() => {
    const { port, phrases = [] } = this.tile();
    const texts = phrases.map((phrase) => phrase.map((text) => this.translate(text)).join(' '));
    return [port.defaultName, port.getName(), ...texts].filter((text) => text).join(', ');
  });

  private readonly translateService = inject(TranslateService);

  private translate(text: string): string {
    return text && (this.translateService.instant(text) as string);
  }
}
