import { Injectable } from '@angular/core';
import { logText } from './log-text';

export enum LogLevel {
  LOG_TRACE,
  LOG_DEBUG,
  LOG_INFO,
  LOG_WARNING,
  LOG_ERROR,
}

const levelWords = ['TRACE', 'DEBUG', 'INFO', 'WARNING', 'ERROR'];

/**
 * What every class logs through. The log is e-mailed to support, so nothing secret goes into it: no token, password,
 * key or header.
 */
@Injectable({ providedIn: 'root' })
export class LoggerService {
  /** Messages below this level don't go to the console. */
  logLevel = LogLevel.LOG_DEBUG;
  logLevelInConsole = false;

  trace(message: unknown): void {
    this.log(LogLevel.LOG_TRACE, message);
  }

  debug(message: unknown): void {
    this.log(LogLevel.LOG_DEBUG, message);
  }

  info(message: unknown): void {
    this.log(LogLevel.LOG_INFO, message);
  }

  warning(message: unknown): void {
    this.log(LogLevel.LOG_WARNING, message);
  }

  error(message: unknown): void {
    this.log(LogLevel.LOG_ERROR, message);
  }

  /** Overridden to keep a log in addition to the console. */
  protected write(_levelWord: string, _text: string): void {}

  private log(level: LogLevel, message: unknown): void {
    const text = typeof message === 'string' ? message : logText(message);
    this.write(levelWords[level], text);
    if (level >= this.logLevel) {
      this.print(level, this.logLevelInConsole ? `${levelWords[level]} ${text}` : text);
    }
  }

  private print(level: LogLevel, text: string): void {
    switch (level) {
      case LogLevel.LOG_ERROR:
        return console.error(text);
      case LogLevel.LOG_WARNING:
        return console.warn(text);
      case LogLevel.LOG_INFO:
        return console.info(text);
      default:
        return console.log(text);
    }
  }
}
