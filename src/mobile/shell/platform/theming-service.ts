import { DOCUMENT, inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export enum Theme {
  DarkTheme = 'dark-theme',
  LightTheme = 'light-theme',
}

/**
 * The theme is a class of the body. Pages choose theirs in `ionViewWillEnter`, before they are visible, so no page
 * shows in the colours of another.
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

  /** The page that is leaving keeps its colours until it has gone. */
  private keepColors(theme: Theme): void {
    const pages = 'ion-router-outlet:has(> .ion-page-invisible) > :not(.ion-page-invisible, .ion-page-hidden)';
    for (const leaving of this.body.querySelectorAll(`${pages}, ion-popover`)) {
      leaving.classList.add(theme);
      leaving.addEventListener('ionViewDidLeave', () => leaving.classList.remove(theme), { once: true });
    }
  }
}
