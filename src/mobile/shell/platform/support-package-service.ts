import { inject, Injectable } from '@angular/core';
import { LogFileService } from './log-file-service';

/** Puts the log files into an archive that the user can send to support. */
@Injectable({ providedIn: 'root' })
export class SupportPackageService {
  private readonly logFileService = inject(LogFileService);

  /** The archive in the form that the e-mail composer needs. Empty if there are no log files. */
  async getSupportPackage(name: string, folder?: string): Promise<string> {
    const { strFromU8, strToU8, zipSync } = await import('fflate');
    const files = await this.logFileService.getLogFiles().catch(() => []);
    const entries = files.map(({ fileName, content }) => [
      folder ? `${folder}/${fileName}` : fileName,
      strToU8(content),
    ]);
    const zip = zipSync(Object.fromEntries(entries), { level: 2 });
    return `base64:${name.replace(':', '')}.zip//${btoa(strFromU8(zip, true))}`;
  }
}
