import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type InitialSetupWizard } from './initial-setup-wizard';
import { Site } from '@common/sites/site';
import { answeredAs, RestDataSource } from '@common/session/rest-data-source';

/** Where new sites are made; never read. */
@Injectable({ providedIn: 'root' })
export class InitialSetupWizardDataSource extends RestDataSource<Site> {
  protected readonly resourcePath = 'initialSetup';
  protected readonly objectType = Site;
  protected override readonly siteRelated = false;

  override create(initialSetupWizard: InitialSetupWizard): Observable<Site> {
    return super.create(initialSetupWizard).pipe(answeredAs(Site));
  }
}
