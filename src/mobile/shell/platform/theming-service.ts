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
    this.body.classList.remove(...Object.values(Theme));
    this.body.classList.add(theme);
    localStorage.setItem('theme', theme); // for the first frame of the next start
    this.theme.next(theme);
  }
}
