import { Injectable } from '@angular/core';
import type { Directory, Encoding } from '@capacitor/filesystem';

export interface LogFile {
  readonly fileName: string;
  readonly content: string;
}

const LOG_DIR = 'logs';
const MAX_LOG_AGE_MS = 7 * 24 * 60 * 60 * 1000;
/** The oldest lines are dropped: in a browser, there is no file to write them to. */
const MAX_WAITING_LINES = 1000;

/** A folder that isn't part of an iPhone's backup. */
const directory = 'LIBRARY_NO_CLOUD' as Directory.LibraryNoCloud;
const inLogFolder = { directory, encoding: 'utf8' as Encoding.UTF8 };

const plugin = () => import('@capacitor/filesystem');

/** Keeps the log of the last seven days on the phone, one file for each day on which the app started. */
@Injectable({ providedIn: 'root' })
export class LogFileService {
  private logFile?: string;
  private readonly logsToWrite: string[] = [];
  private writingToFile = true;

  /** Opens the log file, and writes the lines that were logged before. */
  async init(): Promise<void> {
    const { Filesystem } = await plugin();
    const logFile = `${new Date().toISOString().slice(0, 10)}_log.txt`;
    await Filesystem.mkdir({ path: LOG_DIR, directory, recursive: true }).catch(() => 'it is there');
    await this.removeOldFiles();
    await Filesystem.appendFile({ path: `${LOG_DIR}/${logFile}`, data: '', ...inLogFolder });
    this.logFile = logFile;
    this.writingToFile = false;
    void this.writeWaitingLines();
  }

  write(levelWord: string, text: string): void {
    this.logsToWrite.push(`${new Date().toISOString()}\t${levelWord}\t${text}\n`);
    if (this.logsToWrite.length > MAX_WAITING_LINES) {
      this.logsToWrite.shift();
    }
    void this.writeWaitingLines();
  }

  /** Leaves out files that can't be read. */
  async getLogFiles(): Promise<LogFile[]> {
    const { Filesystem } = await plugin();
    const read = (await this.listFiles()).map(async (fileName) => {
      const { data } = await Filesystem.readFile({ path: `${LOG_DIR}/${fileName}`, ...inLogFolder });
      return { fileName, content: String(data) };
    });
    return (await Promise.allSettled(read)).flatMap((file) => (file.status === 'fulfilled' ? [file.value] : []));
  }

  private async writeWaitingLines(): Promise<void> {
    if (this.writingToFile) {
      return;
    }
    this.writingToFile = true;
    try {
      const { Filesystem } = await plugin();
      for (let line = this.logsToWrite.shift(); line; line = this.logsToWrite.shift()) {
        await Filesystem.appendFile({ path: `${LOG_DIR}/${this.logFile}`, data: line, ...inLogFolder });
      }
    } catch {
      // This line is lost. The next line tries again.
    } finally {
      this.writingToFile = false;
    }
  }

  private async removeOldFiles(): Promise<void> {
    const { Filesystem } = await plugin();
    for (const fileName of await this.listFiles()) {
      const day = /^\d{4}-\d{2}-\d{2}/.exec(fileName);
      if (day && Date.now() - Date.parse(day[0]) > MAX_LOG_AGE_MS) {
        void Filesystem.deleteFile({ path: `${LOG_DIR}/${fileName}`, directory });
      }
    }
  }

  private async listFiles(): Promise<string[]> {
    const { Filesystem } = await plugin();
    const { files } = await Filesystem.readdir({ path: LOG_DIR, directory });
    return files.map(({ name }) => name);
  }
}
