/*
 * Puts the services of a site straight into the root of the test injector, beside a fixed SITE_ID,
 * so that a test needs no navigation or SiteInjectorHolder to get them. The caller receives the
 * CloudForTests that answers their requests.
 */
import { TestBed } from '@angular/core/testing';
import { CloudForTests } from '@common/session/cloud-for-tests';
import { Site } from '@common/sites/site';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { PageStack } from '@mobile/shell/page-stack';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService } from '@ngx-translate/core';
import { SITE_ID } from './site-id';
import { siteServices } from './site-services';

/** Sets up a test with the services of the open site "s". A text that isn't in `texts` is its own key. */
export function openSiteWithServicesForTests(texts: Record<string, string> = {}): CloudForTests {
  translateForTests();
  const cloud = new CloudForTests();
  TestBed.configureTestingModule({
    providers: [
      cloud.providers,
      provideIonicAngular(),
      { provide: NavController, useExisting: PageStack },
      { provide: TranslateService, useValue: { instant: (key: string) => texts[key] ?? key } },
      { provide: SITE_ID, useValue: 's' },
      siteServices,
    ],
  });
  // The id must equal the SITE_ID above, since services may use either. This first inject also
  // creates the test module, after which TestBed takes no more providers.
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 's', name: 's', timezoneIana: 'Asia/Kolkata' }));
  return cloud;
}
