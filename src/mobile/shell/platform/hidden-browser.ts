/// <reference types="cordova-plugin-inappbrowser" />
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

declare const cordova: Cordova;

/** The error code of iPhones for a page that redirects before it has loaded. */
const CANCELLED = -999;

/** An invisible browser window on the phone. */
@Injectable({ providedIn: 'root' })
export class HiddenBrowser {
  /**
   * Opens `url`, and emits the address of each page that starts to load. Closes the window when the subscription ends.
   */
  open(url: string): Observable<string> {
    return new Observable((subscriber) => {
      const browser = cordova.InAppBrowser.open(url, '_blank', 'hidden=yes,location=no');
      browser.addEventListener('loadstart', (event) => subscriber.next(event.url));
      browser.addEventListener('loaderror', ({ code, message }) => {
        if (code !== CANCELLED) {
          subscriber.error(new HttpErrorResponse({ status: 0, statusText: message }));
        }
      });
      return () => browser.close();
    });
  }
}
