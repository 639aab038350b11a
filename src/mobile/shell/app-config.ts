import { provideHttpClient } from '@angular/common/http';
import { type ApplicationConfig, inject, provideAppInitializer } from '@angular/core';
import { provideRouter, RouteReuseStrategy, withComponentInputBinding } from '@angular/router';
import { IonicRouteStrategy, provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { provideTranslateHttpLoader } from '@ngx-translate/http-loader';
import { LocaleSetupService } from '@common/vocabulary/locale-setup-service';
import { pageTransition } from './page-transition';
import { rootRoutes } from './root-routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideIonicAngular({ navAnimation: pageTransition }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(rootRoutes, withComponentInputBinding()),
    provideHttpClient(),
    provideTranslateService({
      // The time of the start keeps the web view from showing last week's texts after an update.
      loader: provideTranslateHttpLoader({
        prefix: './assets/i18n/',
        suffix: `.json?cb=${Date.now()}`,
        useHttpBackend: true,
        failOnError: true,
      }),
    }),
    provideAppInitializer(() => inject(LocaleSetupService).setTranslation()),
  ],
};
