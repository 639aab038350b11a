import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@mobile/shell/app-component';
import { appConfig } from '@mobile/shell/app-config';

bootstrapApplication(AppComponent, appConfig).catch((error) => console.error(error));
