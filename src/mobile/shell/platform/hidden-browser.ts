/// <reference types="cordova-plugin-inappbrowser" />
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

declare const cordova: Cordova;

/** What iPhones call it when a page leads on before it has loaded. */
const CANCELLED = -999;

/** A browser window of the phone that nobody sees. */
@Injectable({ providedIn: 'root' })
export class HiddenBrowser {
  /** Opens an address and tells that of every page that starts to load. The window closes with the subscription. */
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
