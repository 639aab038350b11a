import { inject, Injectable, Injector } from '@angular/core';
import { Network } from '@capacitor/network';
import { AbstractConnectivityService } from '@common/session/abstract-connectivity-service';
import { type HealthStatus } from '@common/session/health-status';
import { HttpConstants } from '@common/session/http-constants';
import { SILENTLY } from '@common/session/resource-reader';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, of, timeout } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ConnectivityService extends AbstractConnectivityService {
  private readonly navController = inject(NavController);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly injector = inject(Injector);

  /**
   * Must be called before the first page opens: that page already reads from the cloud, and its errors must be shown.
   */
  initConnectivityService(): void {
    this.startHealthCheckPolling();
    this.observeConnectivityIssues();
  }

  /** Checks the connection to the cloud as soon as the phone loses or finds a network. */
  async watchNetwork(): Promise<void> {
    if (!(await Network.getStatus()).connected) {
      this.logger.error('network connection not available');
      this.verifyHealthStatus(true);
    }
    const listener = await Network.addListener('networkStatusChange', ({ connected }) => {
      if (connected) {
        this.logger.info('network connection recovered or changed');
      } else {
        this.logger.error('network connection lost or changed');
      }
      this.verifyHealthStatus(true);
    });
    this.destroyRef.onDestroy(() => void listener.remove());
  }

  /**
   * A read also fails if somebody else has deleted the open site. So the list of sites is read first. If the site is
   * missing there, its guard tells the user.
   */
  protected override async handleReadFailure(): Promise<void> {
    const siteId = this.selectedSiteService.getSelectedId();
    if (!siteId || !(await this.isSiteMissing(siteId))) {
      super.handleReadFailure();
    }
  }

  protected handleUnauthorized(): void {
    void this.navController.navigateRoot('/site-list');
  }

  protected handleForbidden(): void {
    void this.navController.navigateRoot('/login');
  }

  protected handleHealthStatus(health: HealthStatus): Promise<unknown> {
    return this.navController.navigateRoot('/zyn-service-unavailable', { state: { health } });
  }

  private async isSiteMissing(siteId: string): Promise<boolean> {
    const { SiteDataSource } = await import('@common/sites/site-data-source');
    const sites = this.injector
      .get(SiteDataSource)
      .getOnce(SILENTLY)
      .pipe(
        timeout(HttpConstants.REQUEST_SHORT_TIMEOUT_MS),
        catchError(() => of(undefined)),
      );
    const known = await firstValueFrom(sites, { defaultValue: undefined });
    return !!known && !known.getEntity(siteId);
  }
}
