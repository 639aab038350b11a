/*
 * Leaves the actual search to the service that the page provides, and handles only the ways out of
 * the page. When the service reports the next step through its callback, the page returns to the
 * parent address, but not before it is shown. Cancelling leaves at once.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';
import { onceShown } from '@mobile/components/while-shown';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { ExtendAllowListSearchService } from './extend-allow-list-search-service';

/**
 * The content of a search page: the clients found, with check boxes. The page provides the
 * `ExtendAllowListSearchService`.
 */
@Component({
  selector: 'app-extend-allow-list-search',
  imports: [SharedModule],
  templateUrl: './extend-allow-list-search-component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    /* At the bottom of the page, so that they don't move when clients are found. */
    .actions {
      margin-top: auto;
    }

    /* On a screen that is high enough, they also stay in sight below a long list. */
    @media (min-height: 40em) {
      .actions {
        position: sticky;
      }
    }

    /* The rings around the icon must not touch the text above. On a low screen they are smaller. */
    @media (min-height: 601px) {
      app-pastille {
        margin-top: 32px;
      }
    }
  `,
})
export class ExtendAllowListSearchComponent {
  protected readonly service = inject(ExtendAllowListSearchService);
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);

  constructor() {
    // The service offers a plain callback. The subject turns its calls into a stream, which can be
    // held back until the page is shown and ended when it is destroyed.
    const added = new Subject<void>();
    this.service.onNextStep = () => added.next();
    // Meanwhile the user may have opened another page, such as the alerts.
    added
      .pipe(onceShown(), takeUntilDestroyed())
      .subscribe(() => void this.navController.navigateBack(['..'], { relativeTo: this.route }));
    // Comes last, so that the callback and its subscription are in place before the service
    // starts.
    this.service.init();
  }

  /**
   * Returns to whichever page is below in the stack, while a finished step goes to the parent
   * address.
   */
  protected cancel(): void {
    void this.navController.pop();
  }
}
