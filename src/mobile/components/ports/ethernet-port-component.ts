/*
 * Draws a single port from a `PortTile` that is passed in, without keeping state or handling taps
 * itself. The tile's flags become classes on the host element, and its label, colour and icon fill
 * the template.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { describePortTile, type PortTile } from '@common/ports/faceplate/port-tile';

/** One port of a device: its label and its socket, which shows what the display mode asks for. */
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
  /**
   * Pass a new object to show a change: a tile changed in place doesn't by itself make
   * `description` compute again.
   */
  readonly tile = input.required<PortTile>();

  /**
   * The host's `img` role hides the label and icon from screen readers, so this text has to stand
   * for both.
   */
  protected readonly description = computed(() => describePortTile(this.tile()));
}
