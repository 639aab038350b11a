/*
 * Finds the glyphs by searching the style sheets of the running page, so no list of names has to
 * be maintained.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** All glyphs of the icon font with their names. */
@Component({
  selector: 'app-icons',
  imports: [SharedModule],
  template: `
    <ion-header>
      <app-plain-toolbar text="Icons" back="/gallery" />
    </ion-header>
    <ion-content class="ion-padding">
      @for (glyph of glyphs; track glyph) {
        <figure>
          <i [class]="glyph"></i>
          <figcaption>{{ glyph.slice(4) }}</figcaption>
        </figure>
      }
    </ion-content>
  `,
  styles: `
    figure {
      display: inline-block;
      width: 20%;
      min-width: 7.2rem;
      margin: 0 0 1.6rem;
      font-size: 1.1rem;
      text-align: center;
      vertical-align: top;
    }

    i {
      font-size: 2.4rem;
    }
  `,
})
export class IconsPage {
  /**
   * A rule that starts with ".kob-edit::before" gives "kob-edit", shown as "edit". Other rules
   * give an empty list, which flatMap drops. The sheets are read once, on creation, so one that
   * loads later isn't included.
   */
  protected readonly glyphs = [...document.styleSheets]
    .flatMap((sheet) => [...sheet.cssRules])
    .flatMap((rule) => /^\.(kob-[\w-]+)::before/.exec(rule.cssText)?.[1] ?? []);
}
