import { Directive } from '@angular/core';

/** Makes all toolbar titles wrap. The toolkit does so only for small titles and cuts the others. */
@Directive({ selector: 'ion-title', host: { class: 'title-small' } })
export class PageTitleDirective {}
