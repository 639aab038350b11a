/*
 * Holds the sample values for small widgets: the names of the animations, a filter with its
 * choices, and the days of the week with a switch for one of them.
 */
import { Component, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { PastilleColorStyle } from '@mobile/components/pastille-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { SharedModule } from '@mobile/components/shared-module';

@Component({ selector: 'app-gallery-widgets', imports: [SharedModule], templateUrl: './gallery-widgets.html' })
export class GalleryWidgets {
  /**
   * Repeated as a field because the template can't reach the import.
   */
  protected readonly LIGHT_THEME = PastilleColorStyle.LIGHT_THEME;
  protected readonly animations = [
    'animatePulse',
    'animateGrowPulse',
    'animateGrowPulseSmall',
    'animatePulseBlue',
    'animatePulseAmber',
    'animatePulseGreenQuick',
  ];
  /**
   * Starts with the id of an entry in the list below, so that a choice is selected from the
   * beginning.
   */
  protected readonly filter = new FormControl('all');
  protected readonly filters: SelectItem[] = [
    { id: 'all', value: 'All clients' },
    { id: 'wired', value: 'Wired clients' },
  ];
  protected readonly days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
  protected readonly monday = signal(true);
}
