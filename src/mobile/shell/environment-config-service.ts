import { Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { environment } from '@environment';
import { type CloudSettings, ConfigService } from '@common/session/config-service';
import { from, type Observable } from 'rxjs';
import { debugEnvironments, defaultEnvironment, type EnvironmentRecord } from './environment-record';

/**
 * The content of the file with which support can set up an environment. It is typed by hand, so the values may be
 * wrong.
 */
interface DebugConfig {
  restApiUrl: string;
  healthApiUrl: string;
  ssoRedirectUrl: string;
  ssoEnv?: unknown;
  locale?: unknown;
}

const customEnvironment = { id: 'custom', label: 'Custom (file)' };

/**
 * The settings of the cloud that was chosen on the support page. They are read from the storage each time, so a new
 * choice takes effect at once.
 */
@Injectable({ providedIn: 'root' })
export class EnvironmentConfigService extends ConfigService {
  readonly debugFilename = 'debug.json';
  private debugConfig?: { record: DebugConfig; text: string };

  getDefaultEnvironment(): EnvironmentRecord {
    return defaultEnvironment;
  }

  /** The choices on the support page. The custom one has only a name. */
  getAvailableEnvironments(): (Pick<EnvironmentRecord, 'id' | 'label'> & Partial<EnvironmentRecord>)[] {
    return [defaultEnvironment, ...debugEnvironments, customEnvironment];
  }

  async getEnvironment(): Promise<EnvironmentRecord> {
    const [useDebugFile, chosen] = await Promise.all(
      ['useDebugFile', 'debugEnvironment'].map((key) => Preferences.get({ key })),
    );
    if (useDebugFile.value === 'true') {
      return this.getCustomEnvironment().catch(() => defaultEnvironment);
    }
    return debugEnvironments.find(({ id }) => id === chosen.value) ?? defaultEnvironment;
  }

  async saveEnvironment(id: string): Promise<void> {
    await Preferences.set({ key: 'useDebugFile', value: String(id === customEnvironment.id) });
    await Preferences.set({ key: 'debugEnvironment', value: id });
  }

  /** The content of the file. */
  getConfigText(): Promise<string> {
    return this.readDebugConfigFile().then(
      ({ text }) => text,
      () => 'No debug override',
    );
  }

  async saveConfigText(text: string): Promise<unknown> {
    this.debugConfig = undefined;
    const { Directory, Encoding, Filesystem } = await import('@capacitor/filesystem');
    return Filesystem.writeFile({
      path: this.debugFilename,
      directory: Directory.Data,
      encoding: Encoding.UTF8,
      data: text,
    });
  }

  /** If the storage can't be read, the default environment is used. */
  protected override getSettings(): Observable<CloudSettings> {
    return from(this.getEnvironment().catch(() => ({ ...defaultEnvironment, locale: undefined })));
  }

  private async getCustomEnvironment(): Promise<EnvironmentRecord> {
    const { record } = await this.readDebugConfigFile();
    return {
      ...customEnvironment,
      urlRestApi: record.restApiUrl,
      urlHealthApi: record.healthApiUrl,
      ssoRedirectUrl: record.ssoRedirectUrl,
      ssoEnv: String(record.ssoEnv ?? environment.ssoEnv),
      locale: String(record.locale ?? '').toLowerCase(),
    };
  }

  private async readDebugConfigFile(): Promise<{ record: DebugConfig; text: string }> {
    if (!this.debugConfig) {
      const { Directory, Encoding, Filesystem } = await import('@capacitor/filesystem');
      const { data } = await Filesystem.readFile({
        path: this.debugFilename,
        directory: Directory.Data,
        encoding: Encoding.UTF8,
      });
      const text = String(data);
      this.debugConfig = { text, record: JSON.parse(text) as DebugConfig };
    }
    return this.debugConfig;
  }
}
