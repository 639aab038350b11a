import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@mobile/shell/app-component';
import { appConfig } from '@mobile/shell/app-config';

// Not while this file is still being evaluated: developer tools would read all of it again to tell who asks for what.
queueMicrotask(() => {
  bootstrapApplication(AppComponent, appConfig).catch((error) => console.error(error));
});
