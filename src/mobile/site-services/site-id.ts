import { InjectionToken } from '@angular/core';

/**
 * The site that a page or service belongs to. What is written on leaving must go there, while another site may be the
 * selected one by then.
 */
export const SITE_ID = new InjectionToken<string>('id of the site that this belongs to');
