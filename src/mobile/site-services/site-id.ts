import { InjectionToken } from '@angular/core';

/**
 * The id of the site that a page or service belongs to. Pages that write when the user leaves must use it, since
 * another site may be selected by then.
 */
export const SITE_ID = new InjectionToken<string>('id of the site that this belongs to');
