/*
 * Wires up the app's providers and prepares what must be ready before the root component is
 * created. Two initializers run at the same time: one reads the platform and the stored session,
 * the other loads the texts. If a session is stored, requests and page code for the likely first
 * pages are started early but not awaited. The abstract services of the common code are bound here
 * to their mobile versions.
 */
import { I18nPluralPipe } from '@angular/common';
import { provideHttpClient, withInterceptors, withXhr } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withDisabledInitialNavigation,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateLoader, provideTranslateService, TranslateStore } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { chevronBack } from 'ionicons/icons';
import { AbstractConnectivityService } from '@common/session/abstract-connectivity-service';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { authHttpInterceptor } from '@common/session/auth-http-interceptor';
import { ConfigService } from '@common/session/config-service';
import { LoggerService } from '@common/vocabulary/logger-service';
import { ReadsAhead } from '@common/session/reads-ahead';
import { SecurityService } from '@common/session/security-service';
import { SecurityTokenService } from '@common/session/security-token-service';
import { type ListReply } from '@common/vocabulary/list-reply';
import { TextLoader } from '@common/vocabulary/language-files';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { LocaleSetupService } from '@common/vocabulary/locale-setup-service';
import { TextStore } from '@common/vocabulary/text-store';
import { ConnectivityService } from './connectivity-service';
import { EnvironmentConfigService } from './environment-config-service';
import { GlobalErrorHandler } from './global-error-handler';
import { MobileSecurityService } from './mobile-security-service';
import { MobileSecurityTokenService } from './mobile-security-token-service';
import { NotificationDisplayService } from './notification-display-service';
import { PageStack } from './page-stack';
import { pageTransition } from './page-transition';
import { AppInformation } from './platform/app-information';
import { FileLoggerService } from './platform/file-logger-service';
import { PlatformService } from './platform/platform-service';
import { rootRoutes } from './root-routes';
import { SoftwareCompatibilityGuard } from './software-compatibility-guard';

/**
 * Angular waits for the returned promise before it creates the root component, so only local
 * preparation is awaited here. All `inject` calls come before the first `await`, because the
 * injection context is gone after it.
 */
async function preparePlatform(): Promise<void> {
  const logger = inject(LoggerService);
  const appInformation = inject(AppInformation);
  const platformService = inject(PlatformService);
  const securityTokenService = inject(MobileSecurityTokenService);
  const softwareCompatibilityGuard = inject(SoftwareCompatibilityGuard);
  const readsAhead = inject(ReadsAhead);
  // The tokens must be loaded before the refresh token is read below.
  await Promise.all([platformService.init(), securityTokenService.load()]);
  // Without a refresh token nobody is signed in, and reading ahead would be of no use.
  if (await firstValueFrom(securityTokenService.getRefreshToken())) {
    // Both are needed to show the list of sites. Most users have only one site, whose home page comes next.
    void softwareCompatibilityGuard.check();
    // With exactly one site, its home data is requested too. With none, or with two or more, the
    // user's choice isn't known yet and nothing more is asked. The error handlers do nothing on
    // purpose: without one, RxJS would report a failure as an unhandled error.
    readsAhead.ask<ListReply<{ id: string }>>('/api/sites').subscribe({
      next: ({ elements }) => elements?.length === 1 && askForHome(readsAhead, elements[0].id),
      error: () => 'who needs the answer asks again',
    });
    // Fills the module cache, so that a later import of the same module by the router needs no
    // further download.
    void import('@mobile/sites/site-list-routes');
    void import('@mobile/sites/site-routes');
    void import('@mobile/sites/home/home-page');
  }
  // Not awaited, since only the log needs the version. The second function handles the rejection
  // in a browser, which would otherwise go to the global error handler.
  void appInformation.getVersion().then(
    (version) => logger.info(`New logging session: ${platformService.devicePlatform}  + ${version}`),
    () => 'a browser has none',
  );
}

/**
 * Sends the three requests side by side, without waiting for one another. The id is encoded, since
 * it becomes a part of the path.
 */
function askForHome(readsAhead: ReadsAhead, siteId: string): void {
  for (const resource of ['capabilities', 'inventory', 'landingPage']) {
    readsAhead
      .ask(`/api/sites/${encodeURIComponent(siteId)}/${resource}`)
      .subscribe({ error: () => 'who needs the answer asks again' });
  }
}

/**
 * Holds back the first page until the texts are there, so that no bare translation keys appear. It
 * runs alongside `preparePlatform` and must not rely on its results.
 */
async function prepareLocale(): Promise<void> {
  const configService = inject(ConfigService);
  const localeSetupService = inject(LocaleSetupService);
  await localeSetupService.setTranslation(await firstValueFrom(configService.getLocale()));
}

/** The names of the back arrow for screen readers. The toolkit needs them before the texts of the app are loaded. */
const backButtonTexts: Partial<Record<string, string>> = {
  fr: 'Retour',
  de: 'Zurück',
  pt: 'Voltar',
  es: 'Atrás',
  it: 'Indietro',
  ja: '戻る',
  zh: '返回',
  zt: '返回',
  ko: '뒤로',
};

/** Users who have set their phone to less motion get no animations. */
const motion = matchMedia('(prefers-reduced-motion: reduce)').matches ? { animated: false } : {};

/**
 * `useExisting` makes both tokens share one instance: whoever injects `NavController` gets the
 * same `PageStack` as those who ask for it directly. With `useClass` there would be two, each with
 * its own state. The router's initial navigation is off because the root component starts the
 * first one itself. The texts of the back button and the motion setting are read once, when this
 * module is loaded, so later changes need a restart.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideIonicAngular({
      ...motion,
      navAnimation: pageTransition,
      rippleEffect: false, // what is touched changes its colour already
      backButtonIcon: chevronBack,
      backButtonText: backButtonTexts[LocaleHelper.getShortLocaleName()] ?? 'Back',
      useSetInputAPI: true,
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: NavController, useExisting: PageStack },
    provideRouter(rootRoutes, withComponentInputBinding(), withDisabledInitialNavigation()),
    // `withXhr`, because the client's other method decodes large answers only at their end, which takes long on slow
    // phones.
    provideHttpClient(withXhr(), withInterceptors([authHttpInterceptor])),
    I18nPluralPipe,
    provideTranslateService({ loader: provideTranslateLoader(TextLoader) }),
    { provide: TranslateStore, useClass: TextStore },
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: GlobalErrorHandler },
    { provide: AbstractConnectivityService, useExisting: ConnectivityService },
    { provide: ConfigService, useExisting: EnvironmentConfigService },
    { provide: LoggerService, useExisting: FileLoggerService },
    { provide: SecurityService, useExisting: MobileSecurityService },
    { provide: SecurityTokenService, useExisting: MobileSecurityTokenService },
    { provide: SilentNotificationDisplay, useExisting: NotificationDisplayService },
    provideAppInitializer(preparePlatform),
    provideAppInitializer(prepareLocale),
  ],
};
