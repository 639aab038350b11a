import { DestroyRef, Directive, inject } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';

/** Closes a dialog together with the component that shows it. The toolkit would leave it open. */
@Directive({ selector: 'ion-modal' })
export class OwnedModalDirective {
  constructor() {
    const modal = inject(IonModal);
    inject(DestroyRef).onDestroy(() => void modal.dismiss());
  }
}
