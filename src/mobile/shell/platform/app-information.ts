import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Observable } from 'rxjs';
import { PlatformService } from './platform-service';

/** Version and state of the installed app. In a browser, the app is active while its tab is visible. */
@Injectable({ providedIn: 'root' })
export class AppInformation {
  private readonly platformService = inject(PlatformService);

  /** Emits whether the app is active, at each change. */
  readonly active$ = new Observable<boolean>((subscriber) => {
    const listener = App.addListener('appStateChange', ({ isActive }) => subscriber.next(isActive));
    return () => void listener.then((handle) => handle.remove());
  });

  /** Fails in a browser, where no app is installed. */
  async getVersion(): Promise<string> {
    if (this.platformService.isMobileOnBrowser) {
      throw new Error('A browser has no version of the app.');
    }
    return (await App.getInfo()).version;
  }

  /** Such as "3.1.0 (42)". Also fails in a browser. */
  async getVersionAndBuild(): Promise<string> {
    const { version, build } = await App.getInfo();
    return `${version} (${build})`;
  }

  async exit(): Promise<void> {
    if (this.platformService.isMobileOnDevice) {
      await App.exitApp();
    }
  }
}
