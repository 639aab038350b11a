/*
 * Ties the `landingPage` resource to the `LandingPageSummary` model, and leaves the reading itself
 * to `RestDataSource`.
 */
import { Injectable } from '@angular/core';
import { LandingPageSummary } from './landing-page-summary';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class LandingPageDataSource extends RestDataSource<LandingPageSummary> {
  protected readonly resourcePath = 'landingPage';
  protected readonly objectType = LandingPageSummary;
}
