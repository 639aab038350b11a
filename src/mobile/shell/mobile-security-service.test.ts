/*
 * Checks how the app reacts when the cloud refuses a call with status 403. Each row sets the
 * refused call, the open page, the selected site and a site being given up, then runs the real
 * security service against a stubbed router and navigation. The outcome is read from two spies:
 * one for the message to the user, one for the page that opens.
 */
import { HttpErrorResponse, HttpRequest, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { AbstractConnectivityService } from '@common/session/abstract-connectivity-service';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { Site } from '@common/sites/site';
import { NavController } from '@ionic/angular/nav-controller';
import { MobileSecurityService } from './mobile-security-service';

// In the first row, "Garden%20Caf%C3%A9" in the call and "Garden%20Café" in the page both decode
// to "Garden Café", so they count as one site. With depot open and selected, a refusal for shop is
// ignored. If shop is still selected, the same refusal counts, although depot is on screen. A call
// without a site id skips that comparison, and without an open site there is no message.
it.each`
  call                                          | page                          | selected         | givenUp      | told     | opened
  ${'GET /api/sites/Garden%20Caf%C3%A9/alerts'} | ${'/site/Garden%20Café/home'} | ${'Garden Café'} | ${undefined} | ${true}  | ${'/site-list'}
  ${'GET /api/sites/shop/alerts'}               | ${'/site/shop/home'}          | ${'shop'}        | ${'shop'}    | ${false} | ${'/site-list'}
  ${'DELETE /api/sites/shop'}                   | ${'/site/shop/home'}          | ${'shop'}        | ${'shop'}    | ${true}  | ${'/site-list'}
  ${'GET /api/sites/shop/alerts'}               | ${'/site/depot/home'}         | ${'depot'}       | ${undefined} | ${false} | ${undefined}
  ${'GET /api/sites/shop/capabilities'}         | ${'/site/depot/home'}         | ${'shop'}        | ${undefined} | ${true}  | ${'/site-list'}
  ${'GET /api/sites/shop/capabilities'}         | ${'/site-list'}               | ${'shop'}        | ${undefined} | ${false} | ${'/site-list'}
  ${'GET /api/globalAlerts'}                    | ${'/site-list'}               | ${undefined}     | ${undefined} | ${false} | ${'/site-list'}
`('$call is refused while $page is open: the user is told $told, and $opened opens', (row) => {
  const showNotification = vi.fn();
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideTranslateService(),
      { provide: AbstractConnectivityService, useValue: { getConnectivityStatusObservable: () => NEVER } },
      { provide: SilentNotificationDisplay, useValue: { showNotification } },
      { provide: NavController, useValue: { navigateRoot } },
      { provide: Router, useValue: { url: row.page } },
    ],
  });
  // The selection must be in place before the error is handled, because the handler compares the
  // refused site with it.
  const selectedSiteService = TestBed.inject(SelectedSiteService);
  selectedSiteService.setSelected(
    row.selected && new Site({ id: row.selected, name: '', timezoneIana: 'Europe/Paris' }),
  );
  // NEVER stands for a command that is still running, so the site counts as given up while the
  // refusal is handled.
  selectedSiteService.giveUpBy(NEVER, row.givenUp).subscribe();
  const [method, path] = row.call.split(' ');
  TestBed.inject(MobileSecurityService)
    .handleSecuredRequestErrors(
      new HttpErrorResponse({ status: 403 }),
      new HttpRequest<unknown>(method, `http://localhost:8101${path}`, null),
    )
    .subscribe();
  expect(showNotification).toHaveBeenCalledTimes(row.told ? 1 : 0);
  // Comparing the whole list of calls also catches a second navigation, or one with extra
  // arguments.
  expect(navigateRoot.mock.calls).toEqual(row.opened ? [[row.opened]] : []);
});
