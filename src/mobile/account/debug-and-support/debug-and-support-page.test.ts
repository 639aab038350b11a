/*
 * Checks the order in which the page calls the rest of the app, and what it hands to the mail
 * program. Nearly all services are replaced by stubs that write their name into steps, so a test
 * can compare the whole sequence. The configuration service is the real one, with its reading and
 * saving replaced by spies. The page is created without its template, and the tests call its
 * members directly.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { SecurityTokenService } from '@common/session/security-token-service';
import { PopupService } from '@mobile/components/popups/popup-service';
import { EnvironmentConfigService } from '@mobile/shell/environment-config-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { SupportPackageService } from '@mobile/shell/platform/support-package-service';
import { DebugAndSupportPage } from './debug-and-support-page';

/**
 * vi.mock is moved above the imports, so the functions it uses have to be created by vi.hoisted,
 * which runs before it.
 */
const { open, hasAccount } = vi.hoisted(() => ({ open: vi.fn(), hasAccount: vi.fn() }));
vi.mock('capacitor-email-composer', () => ({ EmailComposer: { open, hasAccount } }));

/** The calls to the rest of the app, in their order. */
let steps: string[];
/**
 * Makes a stub that notes its name when it is called, and returns a resolved promise so that the
 * page can wait for it.
 */
const step = (name: string) => () => {
  steps.push(name);
  return Promise.resolve();
};
let page: DebugAndSupportPage;

beforeEach(async () => {
  steps = [];
  vi.spyOn(console, 'info').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  // The mock is shared by all tests: without the reset, its calls and a rejection set by one test
  // would carry over to the next.
  open.mockReset();
  hasAccount.mockResolvedValue({ hasAccount: true });
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateBack: step('leave') } },
      { provide: PopupService, useValue: { ask: step('tell') } },
      { provide: PlatformService, useValue: { isMobileOnDevice: true } },
      { provide: AppInformation, useValue: { getVersionAndBuild: () => Promise.resolve('3.1.0 (42)') } },
      { provide: LoadingSpinnerService, useValue: { present: step('present'), dismiss: step('dismiss') } },
      { provide: SupportPackageService, useValue: { getSupportPackage: () => Promise.resolve('base64:s.zip//UEs=') } },
      { provide: SecurityTokenService, useValue: { clearTokens: () => of(steps.push('forget tokens')) } },
    ],
  });
  // The default environment counts as the one in use, and saving writes a step instead of storing
  // anything.
  const config = TestBed.inject(EnvironmentConfigService);
  vi.spyOn(config, 'getEnvironment').mockResolvedValue(config.getDefaultEnvironment());
  vi.spyOn(config, 'getConfigText').mockResolvedValue('{}');
  vi.spyOn(config, 'saveEnvironment').mockImplementation(step('save environment'));
  vi.spyOn(config, 'saveConfigText').mockImplementation(step('save text'));
  // The page calls inject while it is being created, which needs an injection context when no
  // component is rendered.
  page = TestBed.runInInjectionContext(() => new DebugAndSupportPage());
  // The page loads its settings asynchronously. A test that began earlier could have its choice
  // overwritten by them.
  await vi.waitUntil(() => page['debugOverride']());
});

it('saves another environment only after the tokens of this one are gone', async () => {
  // The brackets let the test reach members that aren't public.
  page['debugOverride'].set('BetaDemo');
  expect(page['unsavedChangesPresent']()).toBe(true);
  // Going back to the environment that was loaded leaves nothing to save.
  page['debugOverride'].set('default');
  expect(page['unsavedChangesPresent']()).toBe(false);
  page['debugOverride'].set('custom');
  await page['applyChanges']();
  // Compares the order too: the tokens go first, and the page is left once both saves were called.
  expect(steps).toEqual(['forget tokens', 'save environment', 'save text', 'leave']);
});

it('mails the log files', async () => {
  page['emailTo'].set('support@example.com');
  page['emailSubject'].set('<b>Help</b>');
  await page['sendEmail']();
  // The package base64:s.zip//UEs= is taken apart into its type, name and content. The subject
  // stays as typed because it is plain text, while the body is HTML and has to be escaped.
  expect(open).toHaveBeenCalledWith({
    to: ['support@example.com'],
    attachments: [{ type: 'base64', name: 's.zip', path: 'UEs=' }],
    subject: '<b>Help</b>',
    body: '&lt;b&gt;Help&lt;/b&gt;',
    isHtml: true,
  });
  // The spinner is gone at the end, and no popup was shown.
  expect(steps).toEqual(['present', 'dismiss']);
});

it('tells that there is no mail program', async () => {
  // Two ways to the same popup: first the mail program can't be opened although an account is
  // reported, then no account is reported.
  open.mockRejectedValue(new Error('No Activity found'));
  await page['sendEmail'](); // an Android
  hasAccount.mockResolvedValue({ hasAccount: false });
  await page['sendEmail'](); // an iPhone
  // One call for two attempts: without an account the page doesn't try to open the mail program.
  expect(open).toHaveBeenCalledOnce();
  expect(steps).toEqual(['present', 'dismiss', 'tell', 'present', 'dismiss', 'tell']);
});
