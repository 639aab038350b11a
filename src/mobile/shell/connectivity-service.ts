import { inject, Injectable } from '@angular/core';
import { Network } from '@capacitor/network';
import { AbstractConnectivityService } from '@common/session/abstract-connectivity-service';
import { type HealthStatus } from '@common/session/health-status';
import { NavController } from '@ionic/angular/nav-controller';

@Injectable({ providedIn: 'root' })
export class ConnectivityService extends AbstractConnectivityService {
  private readonly navController = inject(NavController);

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

  protected handleUnauthorized(): void {
    void this.navController.navigateRoot('/site-list');
  }

  protected handleForbidden(): void {
    void this.navController.navigateRoot('/login');
  }

  protected handleHealthStatus(health: HealthStatus): Promise<unknown> {
    return this.navController.navigateRoot('/zyn-service-unavailable', { state: { health } });
  }
}
