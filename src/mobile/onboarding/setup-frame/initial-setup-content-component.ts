/*
 * Lays out the content of a flow page from its inputs, in a fixed order: header, texts above,
 * icon, pictures, texts below, then whatever the page puts inside the tag. Inputs that take one or
 * many values are turned into lists first, so the template only needs loops.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '@mobile/components/page-header-component';
import { PastilleComponent } from '@mobile/components/pastille-component';

type OneOrMany = string | readonly string[] | undefined;

/**
 * Turns 'a' into ['a'], leaves the entries of ['a', 'b'] as they are, and gives an empty list for
 * undefined.
 */
const toList = (texts: OneOrMany): readonly string[] => (texts ? [texts].flat() : []);

/**
 * The content of a page in a flow: title, texts, round icon and pictures. The page's fields go inside the tag. Texts
 * are translation keys.
 */
@Component({
  selector: 'app-initial-setup-content',
  imports: [PageHeaderComponent, PastilleComponent, TranslatePipe],
  template: `
    <app-page-header [title]="pageHeader()" [iconClass]="pageHeaderIconClass()" />
    @for (text of textsAbove(); track text) {
      <p [innerHTML]="text | translate"></p>
    }
    @if (pastilleIcon(); as icon) {
      <app-pastille [icon]="icon" [animation]="pastilleAnimation()" />
    }
    @for (picture of pictures(); track picture) {
      <img [src]="picture" alt="" />
    }
    @for (text of textsBelow(); track text) {
      <p>{{ text | translate }}</p>
    }
    <ng-content />
  `,
  styleUrl: './initial-setup-content-component.scss',
})
export class InitialSetupContentComponent {
  readonly pageHeader = input('');
  readonly pageHeaderIconClass = input<string>();
  /** May contain markup. */
  readonly imgDescriptionTop = input<OneOrMany>();
  /**
   * Shown as plain text, so markup would appear literally, unlike in the texts above.
   */
  readonly imgDescriptionBottom = input<OneOrMany>();
  readonly pastilleIcon = input<string>();
  /**
   * Has no effect unless `pastilleIcon` is set.
   */
  readonly pastilleAnimation = input('');
  readonly imgSrc = input<OneOrMany>();

  /**
   * The template tracks the entries of these lists by their value, so each list should hold
   * distinct entries.
   */
  protected readonly textsAbove = computed(() => toList(this.imgDescriptionTop()));
  protected readonly textsBelow = computed(() => toList(this.imgDescriptionBottom()));
  protected readonly pictures = computed(() => toList(this.imgSrc()));
}
