import { inject, Injectable } from '@angular/core';
import { LoggerService } from '@common/vocabulary/logger-service';
import { LogFileService } from './log-file-service';

/** Also writes the log to a file on the phone. */
@Injectable({ providedIn: 'root' })
export class FileLoggerService extends LoggerService {
  private readonly logFile = inject(LogFileService);

  protected override write(levelWord: string, text: string): void {
    this.logFile.write(levelWord, text);
  }
}
