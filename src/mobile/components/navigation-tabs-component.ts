import { afterRenderEffect, Component, type ElementRef, inject, input, output, viewChild } from '@angular/core';
import { type NavigationExtras } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

export interface NavigationTabItem {
  id: string;
  /** Already translated. Can be empty if there is an icon. */
  text: string;
  /** Read out by screen readers before the text, if only the icon distinguishes the tab. */
  label?: string;
  iconClass?: string;
  route?: string;
  routeOptions?: NavigationExtras;
}

/** The tabs above a list. Each tab is a page of its own, which shows the same tabs. */
@Component({
  selector: 'app-navigation-tabs',
  template: `
    <nav #strip class="strip">
      @for (tab of selectTabs(); track tab.id) {
        @let selected = tab.id === selectedTabId();
        <button
          type="button"
          class="tab-button-container"
          [id]="tab.id"
          [class.selected]="selected"
          [class]="selected ? 'menu-bar-icon-selected' : 'menu-bar-icon'"
          [attr.aria-current]="selected ? 'page' : null"
          [attr.aria-label]="tab.label && tab.label + ' ' + tab.text"
          (click)="onTap(tab)"
        >
          @if (tab.iconClass) {
            <i [class]="tab.iconClass" aria-hidden="true"></i>
          }
          @if (tab.text) {
            <span class="button-text">{{ tab.text }}</span>
          }
        </button>
      }
    </nav>
  `,
  styles: `
    :host {
      display: block;
      margin: 0.4rem 0 1.2rem;
    }

    button {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 0.6rem;
    }

    i {
      flex: none;
      font-size: 2rem;
    }

    span {
      min-width: 0;
    }
  `,
})
export class NavigationTabsComponent {
  readonly selectTabs = input<NavigationTabItem[]>([]);
  readonly selectedTabId = input<string>();
  readonly changeSelectedTab = output<NavigationTabItem>();

  private readonly navController = inject(NavController);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    // If the tabs are wider than the screen, scrolls the selected one to the middle.
    afterRenderEffect(() => {
      const strip = this.strip().nativeElement;
      const tab = strip.querySelector<HTMLElement>('[aria-current]');
      if (tab && this.selectedTabId()) {
        strip.scrollLeft = tab.offsetLeft + (tab.offsetWidth - strip.clientWidth) / 2;
      }
    });
  }

  protected onTap(tab: NavigationTabItem): void {
    this.changeSelectedTab.emit(tab);
    if (tab.route) {
      void this.navController.navigateRoot(tab.route, tab.routeOptions);
    }
  }
}
