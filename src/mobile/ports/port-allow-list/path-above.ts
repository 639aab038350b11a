import { inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

/** The path of the parent page. The back button opens it if the calling page was opened from outside the app. */
export const pathAbove = (): string =>
  inject(Router)
    .createUrlTree(['..'], { relativeTo: inject(ActivatedRoute) })
    .toString();
