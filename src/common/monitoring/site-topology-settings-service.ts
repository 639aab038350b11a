/*
 * Loads and saves how the topology page is displayed, as one JSON text. Both directions go through
 * the protected methods `read` and `write`, which a subclass can override to keep the text
 * elsewhere. A failure is logged and not passed on, so the page goes on with the defaults or with
 * settings that aren't stored.
 */
import { inject, Injectable } from '@angular/core';
import { defer, from, map, type Observable } from 'rxjs';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { TopologyOrientation } from './topology-orientation';

/** How the topology page shows the site. */
export interface SiteTopologySettings {
  /** Whether the switches of a stack are drawn one by one. */
  explodeStack: boolean;
  orientation: TopologyOrientation;
}

/** Stores the settings of the topology page in the browser. */
@Injectable()
export class SiteTopologySettingsService {
  private readonly logger = inject(LoggerService);
  protected readonly storageKey = 'site-topology';
  /**
   * Goes into the log messages. Typed as `string`, so that a subclass can put another name here.
   */
  protected readonly storageName: string = 'local storage';
  private readonly defaultSettings: SiteTopologySettings = {
    explodeStack: false,
    orientation: TopologyOrientation.LEFT_RIGHT,
  };

  getDefaultSettings(): SiteTopologySettings {
    // The shared object itself, not a copy, so callers must not change it.
    return this.defaultSettings;
  }

  /** Emits once. Settings that are missing or can't be read have their defaults. */
  readSettings(): Observable<SiteTopologySettings> {
    // `defer` makes each subscription read the storage anew.
    return defer(() => from(this.readStored())).pipe(map((stored) => this.normalize(stored)));
  }

  saveSettings({ explodeStack, orientation }: SiteTopologySettings): void {
    // Nobody waits for the write, so its failure has to be caught here.
    this.write(JSON.stringify({ explodeStack, orientation })).catch((error: unknown) =>
      this.logger.error(`Failed to write site topology settings to ${this.storageName}: ${logText(error)}`),
    );
  }

  protected async read(): Promise<string | null> {
    return localStorage.getItem(this.storageKey);
  }

  /**
   * Being async turns an exception of `setItem`, such as for a full storage, into a rejection that
   * `saveSettings` can catch.
   */
  protected async write(text: string): Promise<void> {
    localStorage.setItem(this.storageKey, text);
  }

  private async readStored(): Promise<Partial<SiteTopologySettings> | null> {
    try {
      // With nothing stored, the text `null` is parsed, which leads to the defaults without an
      // error in the log. The `await` inside the `try` lets a failed read end in the same `catch`
      // as unreadable JSON.
      return JSON.parse((await this.read()) ?? 'null') as Partial<SiteTopologySettings> | null;
    } catch (error) {
      this.logger.error(`Failed to read site topology settings from ${this.storageName}: ${logText(error)}`);
      return null;
    }
  }

  private normalize(stored: Partial<SiteTopologySettings> | null): SiteTopologySettings {
    const { explodeStack, orientation } = this.defaultSettings;
    // The stored text may hold an orientation that the enum lacks. Only that member then gets its
    // default; a stored `explodeStack` is kept.
    const isKnown = Object.values(TopologyOrientation).includes(stored?.orientation as TopologyOrientation);
    return {
      explodeStack: stored?.explodeStack ?? explodeStack,
      orientation: isKnown ? stored!.orientation! : orientation,
    };
  }
}
