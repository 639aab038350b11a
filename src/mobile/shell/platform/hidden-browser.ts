/// <reference types="cordova-plugin-inappbrowser" />
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

declare const cordova: Cordova;

/** A browser window of the phone that nobody sees. */
@Injectable({ providedIn: 'root' })
export class HiddenBrowser {
  /** Opens an address and tells that of every page that starts to load. The window closes with the subscription. */
  open(url: string): Observable<string> {
    return new Observable((subscriber) => {
      const browser = cordova.InAppBrowser.open(url, '_blank', 'hidden=yes,location=no');
      browser.addEventListener('loadstart', (event) => subscriber.next(event.url));
      return () => browser.close();
    });
  }
}
