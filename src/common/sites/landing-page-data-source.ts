import { Injectable } from '@angular/core';
import { type LandingPageData, LandingPageSummary } from './landing-page-summary';
import { RestDataSource } from '@common/session/rest-data-source';

export class LandingPageContainer {
  readonly LandingPage: LandingPageSummary;

  constructor(reply: LandingPageData) {
    this.LandingPage = new LandingPageSummary(reply);
  }

  getLandingPage(): LandingPageSummary {
    return this.LandingPage;
  }
}

@Injectable({ providedIn: 'root' })
export class LandingPageDataSource extends RestDataSource<LandingPageContainer> {
  protected readonly resourcePath = 'landingPage';
  protected readonly objectType = LandingPageContainer;
}
