/*
 * Reads the `landingPage` resource and wraps the reply in a container that builds the summary
 * model once.
 */
import { Injectable } from '@angular/core';
import { type LandingPageData, LandingPageSummary } from '@common/models/landing-page-summary';
import { RestDataSource } from '@common/session/rest-data-source';

export class LandingPageContainer {
  readonly LandingPage: LandingPageSummary;

  constructor(reply: LandingPageData) {
    this.LandingPage = new LandingPageSummary(reply);
  }

  /**
   * Returns the same object as the field, so a change made through either shows in both.
   */
  getLandingPage(): LandingPageSummary {
    return this.LandingPage;
  }
}

@Injectable({ providedIn: 'root' })
export class LandingPageDatasource extends RestDataSource<LandingPageContainer> {
  protected readonly resourcePath = 'landingPage';
  protected readonly objectType = LandingPageContainer;
}
