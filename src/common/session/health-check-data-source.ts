import { type HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, type Observable, of, switchMap } from 'rxjs';
import { HealthStatus } from './health-status';
import { HttpConstants } from './http-constants';
import { answeredAs } from './resource-reader';
import { RestDataSource } from './rest-data-source';

/** Reads whether the cloud works. The health check has an address of its own. */
@Injectable({ providedIn: 'root' })
export class HealthCheckDataSource extends RestDataSource<HealthStatus | undefined> {
  protected readonly resourcePath = 'health';
  protected readonly objectType = HealthStatus;
  protected override readonly siteRelated = false;

  /** Emits undefined if the cloud can't be reached. A cloud without a health check counts as healthy. */
  override getOnce(): Observable<HealthStatus | undefined> {
    return this.configService.getHealthApiUrlObservable().pipe(
      switchMap((url) => (url ? this.http.get(url, this.httpOptions) : of({ status: 'ok' }))),
      answeredAs(HealthStatus),
      catchError(() => of(undefined)),
    );
  }

  protected override getHttpHeaderOptions(): HttpHeaders {
    return super.getHttpHeaderOptions().set('timeout', String(HttpConstants.REQUEST_SHORT_TIMEOUT_MS));
  }
}
