import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  type ElementRef,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';

/** A row that shows and hides the content of the tag. */
@Component({
  selector: 'app-expansion-panel',
  template: `
    <button
      #header
      type="button"
      class="row expansion-panel-header"
      [class.expanded]="isExpanded()"
      [attr.aria-expanded]="isExpanded()"
      (click)="toggle()"
    >
      @if (titleIconClass()) {
        <i [class]="titleIconClass()" aria-hidden="true"></i>
      }
      <b class="grow">{{ titleText() }}</b>
      @if (!hideToggle()) {
        <i class="clickable-icon" [class]="isExpanded() ? 'kob-carat-up' : 'kob-carat-down'" aria-hidden="true"></i>
      }
    </button>
    @if (isExpanded()) {
      <ng-content />
    }
  `,
  styleUrl: './expansion-panel-component.scss',
})
export class ExpansionPanelComponent {
  readonly titleIconClass = input<string>();
  readonly titleText = input('');
  /** Whether the panel is open until the user opens or closes it. */
  readonly expanded = input(false, { transform: booleanAttribute });
  readonly hideToggle = input(false, { transform: booleanAttribute });
  /** Emits whether the panel is open now. */
  readonly panelToggle = output<boolean>();

  protected readonly isExpanded = linkedSignal(() => this.expanded());
  private readonly header = viewChild.required<ElementRef<HTMLElement>>('header');

  constructor() {
    let isNew = true;
    afterRenderEffect(() => {
      if (this.isExpanded() && !isNew) {
        // Scrolls to the title, since closing a panel above can move it off the screen.
        this.header().nativeElement.scrollIntoView({ block: 'nearest' });
      }
      isNew = false;
    });
  }

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    this.panelToggle.emit(this.isExpanded());
  }
}
