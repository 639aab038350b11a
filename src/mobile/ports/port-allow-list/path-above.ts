import { inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

/** The page that the calling one lies below: the way back for who came from outside the app. */
export const pathAbove = (): string =>
  inject(Router)
    .createUrlTree(['..'], { relativeTo: inject(ActivatedRoute) })
    .toString();
