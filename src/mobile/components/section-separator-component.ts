import {
  booleanAttribute,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The font weight of a section's title. */
export enum SectionTextStyle {
  Bold = 'font-weight-bold',
  Normal = 'font-weight-normal',
}

const SCROLL_DELAY_MS = 200;

/** The title of a section. With `isMoreOptionsExpanded`, a tap on it opens and closes the section. */
@Component({
  selector: 'app-section-separator',
  imports: [TranslatePipe],
  templateUrl: './section-separator-component.html',
  styleUrl: './section-separator-component.scss',
})
export class SectionSeparatorComponent {
  readonly text = input('');
  readonly textStyle = input(SectionTextStyle.Bold);
  /** Whether the title stays on screen while the section is scrolled. */
  readonly pinned = input(false, { transform: booleanAttribute });
  readonly isMoreOptionsExpanded = model<boolean | null>();
  readonly sectionChange = output<boolean>();

  private readonly divider = viewChild.required<ElementRef<HTMLElement>>('divider');
  private scrollTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.scrollTimer));
  }

  protected toggle(): void {
    const expanded = !this.isMoreOptionsExpanded();
    this.isMoreOptionsExpanded.set(expanded);
    this.sectionChange.emit(expanded);
    clearTimeout(this.scrollTimer);
    if (expanded) {
      const divider = this.divider().nativeElement;
      this.scrollTimer = setTimeout(() => divider.scrollIntoView({ behavior: 'smooth' }), SCROLL_DELAY_MS);
    }
  }
}
