import { Injectable } from '@angular/core';
import { SystemHealth, type SystemHealthData } from './system-health';
import { RestDataSource } from '@common/session/rest-data-source';

export class SystemHealthContainer {
  private readonly systemHealth: SystemHealth;

  constructor(reply: SystemHealthData) {
    this.systemHealth = new SystemHealth(reply);
  }

  getSystemHealth(): SystemHealth {
    return this.systemHealth;
  }
}

@Injectable({ providedIn: 'root' })
export class SystemHealthDataSource extends RestDataSource<SystemHealthContainer> {
  protected readonly resourcePath = 'systemHealth';
  protected readonly objectType = SystemHealthContainer;
}
