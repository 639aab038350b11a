import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';
import { NavController } from '@ionic/angular/nav-controller';
import { ExtendAllowListSearchService } from './extend-allow-list-search-service';

/** The body of a search page: what was found and can be picked. The page provides the `ExtendAllowListSearchService`. */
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

    /* Below everything, where it stays when clients are found. */
    .actions {
      margin-top: auto;
    }

    /* Also below a long list, where the phone has room for both. */
    @media (min-height: 40em) {
      .actions {
        position: sticky;
      }
    }

    p {
      text-align: center;
    }

    /* Its rings stay off the text above. On a low screen they are smaller. */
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
    this.service.onNextStep = () => void this.navController.navigateBack(['..'], { relativeTo: this.route });
    this.service.init();
  }

  protected cancel(): void {
    void this.navController.pop();
  }
}
