import { Directive } from '@angular/core';

/** A title that is too long for the header wraps, as the toolkit's small ones do. It would cut the others. */
@Directive({ selector: 'ion-title', host: { class: 'title-small' } })
export class PageTitleDirective {}
