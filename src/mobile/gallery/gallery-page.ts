/*
 * Shows one group of sample components at a time, below a toolbar and a row of tabs. The group
 * comes in as an input, and the template's switch creates only the component of that group. A tap
 * on a tab leads to a route that ends with the group's id, so the tabs and the switch have to
 * agree on these ids. Alerts come from a fixed container instead of the real data source, while
 * the theme is switched through the shared service.
 */
import { Component, inject, input } from '@angular/core';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { Alert } from '@common/monitoring/alert';
import { AlertContainer } from '@common/monitoring/alert-container';
import { type NavigationTabItem } from '@mobile/components/navigation-tabs-component';
import { SharedModule } from '@mobile/components/shared-module';
import { Theme, ThemingService } from '@mobile/shell/platform/theming-service';
import { of } from 'rxjs';
import { GalleryAllowLists } from './gallery-allow-lists';
import { GalleryBlocks } from './gallery-blocks';
import { GalleryEditors } from './gallery-editors';
import { GalleryFields } from './gallery-fields';
import { GalleryNames } from './gallery-names';
import { GalleryOverlays } from './gallery-overlays';
import { GalleryPorts } from './gallery-ports';
import { GalleryRows } from './gallery-rows';
import { GalleryStates } from './gallery-states';
import { GalleryTexts } from './gallery-texts';
import { GalleryWidgets } from './gallery-widgets';

/**
 * Three major alerts with the ids a, b and c. The container is built once, when the module loads,
 * and each subscriber of the replaced data source gets this same object. Since of() emits once and
 * completes, the alerts don't change while the page is open.
 */
const alerts = new AlertContainer(
  ['a', 'b', 'c'].map((id) => new Alert({ id, type: 'deviceDown', severity: 'major', raisedTime: 0 })),
);

/** All shared components in all their states, for developers and for the browser tests. */
@Component({
  selector: 'app-gallery',
  imports: [
    SharedModule,
    GalleryAllowLists,
    GalleryBlocks,
    GalleryEditors,
    GalleryFields,
    GalleryNames,
    GalleryOverlays,
    GalleryPorts,
    GalleryRows,
    GalleryStates,
    GalleryTexts,
    GalleryWidgets,
  ],
  providers: [{ provide: CombinedAlertDataSource, useValue: { getPeriodicallyNonNull: () => of(alerts) } }],
  template: `
    <ion-header>
      <app-toolbar text="Gallery" back="/">
        <ion-button id="gallery-theme" aria-label="Other theme" (click)="switchTheme()">
          <i class="kob-hide" aria-hidden="true"></i>
        </ion-button>
      </app-toolbar>
    </ion-header>
    <ion-content>
      <app-navigation-tabs [selectTabs]="tabs" [selectedTabId]="group()" />
      @switch (group()) {
        @case ('rows') {
          <app-gallery-rows />
        }
        @case ('fields') {
          <app-gallery-fields />
        }
        @case ('blocks') {
          <app-gallery-blocks />
        }
        @case ('states') {
          <app-gallery-states />
          <ion-fab slot="fixed" vertical="bottom" horizontal="end">
            <ion-fab-button aria-label="Add"><i class="kob-add" aria-hidden="true"></i></ion-fab-button>
          </ion-fab>
        }
        @case ('editors') {
          <app-gallery-editors />
        }
        @case ('lists') {
          <app-gallery-allow-lists />
        }
        @case ('widgets') {
          <app-gallery-widgets />
        }
        @case ('ports') {
          <app-gallery-ports />
        }
        @case ('texts') {
          <app-gallery-texts />
        }
        @case ('overlays') {
          <app-gallery-overlays />
        }
        @case ('names') {
          <app-gallery-names />
        }
      }
    </ion-content>
  `,
})
export class GalleryPage {
  /**
   * Has to equal one of the switch cases, in lower case. With another value the page shows the
   * toolbar and the tabs with nothing below them.
   */
  readonly group = input.required<string>();

  /**
   * Id and route are derived from the visible text: "Rows" gives the id "rows" and the route
   * "/gallery/rows". Renaming a tab therefore changes its address too, and the switch case in the
   * template must be changed with it. A new group needs an entry here, a case there and its
   * component in the imports.
   */
  protected readonly tabs: NavigationTabItem[] = [
    'Rows',
    'Fields',
    'Blocks',
    'States',
    'Editors',
    'Lists',
    'Widgets',
    'Ports',
    'Texts',
    'Overlays',
    'Names',
  ].map((text) => ({
    id: text.toLowerCase(),
    text,
    route: `/gallery/${text.toLowerCase()}`,
  }));

  private readonly themingService = inject(ThemingService);

  protected switchTheme(): void {
    // The current theme is read at the time of the tap. Whatever isn't the dark theme counts as
    // light, so the first tap then leads to the dark one.
    if (this.themingService.theme.value === Theme.DarkTheme) {
      this.themingService.enableLightTheme();
    } else {
      this.themingService.enableDarkTheme();
    }
  }
}
