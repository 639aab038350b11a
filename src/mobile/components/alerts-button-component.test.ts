/*
 * Checks the badge of the alerts button and where a click leads, for a table of cases. Each case
 * feeds its alerts and perhaps a site through fake services and renders the button inside a page
 * element. The badge is reduced to one string of its number and classes, and the first navigation
 * to one address. In the table, undefined means that no badge or no navigation is expected.
 */
import { TestBed } from '@angular/core/testing';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { AlertContainer } from '@common/monitoring/alert-container';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { AlertsButtonComponent } from './alerts-button-component';

/**
 * It has no type here, but the cases without a site expect it to be left out of the number: with
 * two other alerts, the badge shows 2 and not 3.
 */
const appUpdate: AlertData = { id: 'app', severity: 'info', raisedTime: 1 };
const down: AlertData = { id: 'down', type: 'deviceDown', severity: 'major', raisedTime: 1 };
/**
 * The slash in the id shows that the id is handed to the router as it is, as one command of its
 * own.
 */
const takeover: AlertData = { id: 'take/over', type: 'mspTakeoverRequest', severity: 'info', raisedTime: 1 };
/**
 * The cleared time makes the request inactive. In the last case it therefore isn't counted, and
 * the click opens the list instead of the request.
 */
const cleared = { ...takeover, clearedTime: 2 };
/**
 * With the app's alert there are ten. Without a site the badge shows 9, while its class follows
 * the total of ten and is the one for two digits.
 */
const many = Array.from({ length: 9 }, (_, index) => ({ ...down, id: `down${index}` }));

it.each([
  { what: 'only a new app version, no site', alerts: [appUpdate], badge: undefined, opens: undefined },
  { what: 'no site', alerts: [appUpdate, down, down], badge: '2 major single-digit', opens: undefined },
  { what: 'many, no site', alerts: [appUpdate, ...many], badge: '9 double-digit major', opens: undefined },
  {
    what: 'a site',
    site: 'a b',
    alerts: [appUpdate, down],
    badge: '2 major single-digit',
    opens: '/site/a b/alerts-list',
  },
  {
    what: 'a provider asks, a site',
    site: 's1',
    alerts: [down, takeover],
    badge: '2 major single-digit',
    opens: '/site/s1/alert-details/take/over',
  },
  {
    what: 'a provider asks, no site',
    alerts: [takeover],
    badge: '1 info single-digit',
    opens: '/administration/msp-takeover',
  },
  {
    what: 'a provider asked before, a site',
    site: 's1',
    alerts: [down, cleared],
    badge: '1 major single-digit',
    opens: '/site/s1/alerts-list',
  },
])('$what', async ({ site, alerts, badge, opens }) => {
  const navigateForward = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService(),
      { provide: NavController, useValue: { navigateForward } },
      { provide: SelectedSiteService, useValue: { getSelectedObservable: () => of(site && { id: site }) } },
      {
        provide: CombinedAlertDataSource,
        useValue: { getPeriodicallyNonNull: () => of(new AlertContainer(alerts.map((alert) => new Alert(alert)))) },
      },
    ],
  });
  // Takes the place of an Ionic page. No router outlet runs here, so the test itself must send the
  // event that tells a page it is about to be shown.
  const page = document.body.appendChild(document.createElement('div'));
  const fixture = TestBed.createComponent(AlertsButtonComponent);
  page.append(fixture.nativeElement);
  fixture.detectChanges();
  page.dispatchEvent(new Event('ionViewWillEnter'));
  await fixture.whenStable();

  const element: HTMLElement = fixture.nativeElement;
  const found = element.querySelector('.badge');
  // Sorting makes the result independent of the order of the classes. That is why "double-digit"
  // comes before "major" in the table, but "single-digit" after it.
  const classes = [...(found?.classList ?? [])].filter((name) => /digit|info|minor|major/.test(name)).sort();
  expect(found ? [found.textContent, ...classes].join(' ') : undefined).toBe(badge);
  element.querySelector('ion-button')?.click();
  // Without a call, the optional step ends the whole expression with undefined, which is what the
  // cases that lead nowhere expect.
  expect(navigateForward.mock.calls[0]?.[0].join('/')).toBe(opens);
});
