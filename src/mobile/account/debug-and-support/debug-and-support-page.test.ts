import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { SecurityTokenService } from '@common/session/security-token-service';
import { EnvironmentConfigService } from '@mobile/shell/environment-config-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { SupportPackageService } from '@mobile/shell/platform/support-package-service';
import { DebugAndSupportPage } from './debug-and-support-page';

const open = vi.hoisted(() => vi.fn());
vi.mock('capacitor-email-composer', () => ({ EmailComposer: { open } }));

/** What the page does to the rest of the app, in its order. */
let steps: string[];
const step = (name: string) => () => {
  steps.push(name);
  return Promise.resolve();
};
let page: DebugAndSupportPage;

beforeEach(async () => {
  steps = [];
  open.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateBack: step('leave') } },
      { provide: PlatformService, useValue: { isMobileOnDevice: true } },
      { provide: AppInformation, useValue: { getVersionAndBuild: () => Promise.resolve('3.1.0 (42)') } },
      { provide: LoadingSpinnerService, useValue: { present: step('present'), dismiss: step('dismiss') } },
      { provide: SupportPackageService, useValue: { getSupportPackage: () => Promise.resolve('base64:s.zip//UEs=') } },
      { provide: SecurityTokenService, useValue: { clearTokens: () => of(steps.push('forget tokens')) } },
    ],
  });
  const config = TestBed.inject(EnvironmentConfigService);
  vi.spyOn(config, 'getEnvironment').mockResolvedValue(config.getDefaultEnvironment());
  vi.spyOn(config, 'getConfigText').mockResolvedValue('{}');
  vi.spyOn(config, 'saveEnvironment').mockImplementation(step('save environment'));
  vi.spyOn(config, 'saveConfigText').mockImplementation(step('save text'));
  page = TestBed.runInInjectionContext(() => new DebugAndSupportPage());
  await vi.waitUntil(() => page['debugOverride']());
});

it('saves another environment only after the tokens of this one are gone', async () => {
  page['debugOverride'].set('BetaDemo');
  expect(page['unsavedChangesPresent']()).toBe(true);
  page['debugOverride'].set('default');
  expect(page['unsavedChangesPresent']()).toBe(false);
  page['debugOverride'].set('custom');
  await page['applyChanges']();
  expect(steps).toEqual(['forget tokens', 'save environment', 'save text', 'leave']);
});

it('mails the log files, and the overlay goes even when there is no mail program', async () => {
  page['emailTo'].set('support@example.com');
  page['emailSubject'].set('<b>Help</b>');
  open.mockRejectedValue(new Error('no account'));
  await page['sendEmail']();
  expect(open).toHaveBeenCalledWith({
    to: ['support@example.com'],
    attachments: [{ type: 'base64', name: 's.zip', path: 'UEs=' }],
    subject: '<b>Help</b>',
    body: '&lt;b&gt;Help&lt;/b&gt;',
    isHtml: true,
  });
  expect(steps).toEqual(['present', 'dismiss']);
});
