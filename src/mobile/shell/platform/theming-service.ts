import { DOCUMENT, inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export enum Theme {
  DarkTheme = 'dark-theme',
  LightTheme = 'light-theme',
}

/**
 * The look of the app, a class of the page's body. Pages choose it in `ionViewWillEnter`, the moment before they show:
 * none is ever drawn in the look of another.
 */
@Injectable({ providedIn: 'root' })
export class ThemingService {
  private readonly body = inject(DOCUMENT).body;

  readonly theme = new BehaviorSubject(
    this.body.classList.contains(Theme.DarkTheme) ? Theme.DarkTheme : Theme.LightTheme,
  );

  enableDarkTheme(): void {
    this.enable(Theme.DarkTheme);
  }

  enableLightTheme(): void {
    this.enable(Theme.LightTheme);
  }

  private enable(theme: Theme): void {
    if (theme !== this.theme.value) {
      this.keepColors(this.theme.value);
    }
    this.body.classList.remove(...Object.values(Theme));
    this.body.classList.add(theme);
    localStorage.setItem('theme', theme); // for the first frame of the next start
    this.theme.next(theme);
  }

  /** What makes room for the entering page doesn't change on its way out. */
  private keepColors(theme: Theme): void {
    const pages = 'ion-router-outlet:has(> .ion-page-invisible) > :not(.ion-page-invisible, .ion-page-hidden)';
    for (const leaving of this.body.querySelectorAll(`${pages}, ion-popover`)) {
      leaving.classList.add(theme);
      leaving.addEventListener('ionViewDidLeave', () => leaving.classList.remove(theme), { once: true });
    }
  }
}
