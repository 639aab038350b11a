import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@mobile/shell/app-component';
import { appConfig } from '@mobile/shell/app-config';

// Loads the app only after this file has been evaluated. Otherwise developer tools would read the whole file again to
// find out who loads what.
queueMicrotask(() => {
  bootstrapApplication(AppComponent, appConfig).catch((error) => console.error(error));
});
