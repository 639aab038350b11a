import { Injectable } from '@angular/core';
import { environment } from '@environment';
import { ConfigService } from '@common/session/config-service';
import { debugEnvironments, defaultEnvironment, type EnvironmentRecord } from './environment-record';

/** The file from which support can set an environment of its own. */
interface DebugConfig {
  restApiUrl: string;
  healthApiUrl: string;
  ssoRedirectUrl: string;
  ssoEnv?: string;
  locale?: string;
}

const customEnvironment = { id: 'custom', label: 'Custom (file)' };

/** The environment chosen on the support page. The choice is read again for each question, so it holds at once. */
@Injectable({ providedIn: 'root' })
export class EnvironmentConfigService extends ConfigService {
  readonly debugFilename = 'debug.json';
  private debugConfig?: { record: DebugConfig; text: string };

  getDefaultEnvironment(): EnvironmentRecord {
    return defaultEnvironment;
  }

  /** What the support page offers; the custom one shows only its name. */
  getAvailableEnvironments(): (Pick<EnvironmentRecord, 'id' | 'label'> & Partial<EnvironmentRecord>)[] {
    return [defaultEnvironment, ...debugEnvironments, customEnvironment];
  }

  async getEnvironment(): Promise<EnvironmentRecord> {
    const { Preferences } = await import('@capacitor/preferences');
    const { value: useDebugFile } = await Preferences.get({ key: 'useDebugFile' });
    if (useDebugFile === 'true') {
      return this.getCustomEnvironment().catch(() => defaultEnvironment);
    }
    const { value: chosen } = await Preferences.get({ key: 'debugEnvironment' });
    return debugEnvironments.find(({ id }) => id === chosen) ?? defaultEnvironment;
  }

  async saveEnvironment(id: string): Promise<void> {
    const { Preferences } = await import('@capacitor/preferences');
    await Preferences.set({ key: 'useDebugFile', value: String(id === customEnvironment.id) });
    await Preferences.set({ key: 'debugEnvironment', value: id });
  }

  override getRestApiUrl(answer: (url: string) => void): void {
    this.answerFrom(({ urlRestApi }) => answer(urlRestApi));
  }

  override getHealthApiUrl(answer: (url: string) => void): void {
    this.answerFrom(({ urlHealthApi }) => answer(urlHealthApi));
  }

  override getSsoRedirectUrl(answer: (url: string) => void): void {
    this.answerFrom(({ ssoRedirectUrl }) => answer(ssoRedirectUrl));
  }

  override getSsoEnv(answer: (name: string) => void): void {
    this.answerFrom(({ ssoEnv }) => answer(ssoEnv));
  }

  override getLocale(answer: (locale: string | undefined) => void): void {
    this.answerFrom(({ locale }) => answer(locale));
  }

  override getConfigText(answer: (text: string) => void): void {
    this.readDebugConfigFile().then(
      ({ text }) => answer(text),
      () => super.getConfigText(answer),
    );
  }

  override async saveConfigText(text: string): Promise<unknown> {
    this.debugConfig = undefined;
    const { Directory, Encoding, Filesystem } = await import('@capacitor/filesystem');
    return Filesystem.writeFile({
      path: this.debugFilename,
      directory: Directory.Data,
      encoding: Encoding.UTF8,
      data: text,
    });
  }

  /** Without the storage, the settings of the build hold. */
  private answerFrom(answer: (record: EnvironmentRecord) => void): void {
    void this.getEnvironment()
      .catch(() => ({ ...defaultEnvironment, locale: undefined }))
      .then(answer);
  }

  private async getCustomEnvironment(): Promise<EnvironmentRecord> {
    const { record } = await this.readDebugConfigFile();
    return {
      ...customEnvironment,
      urlRestApi: record.restApiUrl,
      urlHealthApi: record.healthApiUrl,
      ssoRedirectUrl: record.ssoRedirectUrl,
      ssoEnv: record.ssoEnv ?? environment.ssoEnv,
      locale: record.locale,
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
