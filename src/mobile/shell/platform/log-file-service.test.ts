/*
 * Runs the logger, the log file and the support package together on a file system held in memory,
 * in which a test can make single operations fail. Lines go in through the logger and are read
 * back from that memory or from the unpacked archive. The clock is faked, which fixes file names
 * and time stamps.
 */
import { TestBed } from '@angular/core/testing';
import { strFromU8, strToU8, unzipSync } from 'fflate';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FileLoggerService } from './file-logger-service';
import { LogFileService } from './log-file-service';
import { SupportPackageService } from './support-package-service';

/**
 * Vitest moves `vi.mock` above the imports, so the state that its factory uses must be hoisted
 * too.
 */
const disk = vi.hoisted(() => ({ files: new Map<string, string>(), failing: new Set<string>() }));

vi.mock('@capacitor/filesystem', () => {
  const work = async <T>(name: string, result: () => T): Promise<T> => {
    if (disk.failing.has(name)) {
      throw new Error(`${name} fails`);
    }
    return result();
  };
  return {
    Filesystem: {
      mkdir: () => work('mkdir', () => undefined),
      readdir: () =>
        work('readdir', () => ({ files: [...disk.files.keys()].map((path) => ({ name: path.slice(5) })) })),
      deleteFile: ({ path }: { path: string }) => work('deleteFile', () => disk.files.delete(path)),
      // Fails by path instead of by operation, so that one file can be unreadable while the others
      // aren't.
      readFile: ({ path }: { path: string }) => work(path, () => ({ data: disk.files.get(path) })),
      appendFile: ({ path, data }: { path: string; data: string }) =>
        work('appendFile', () => disk.files.set(path, (disk.files.get(path) ?? '') + data)),
    },
  };
});

/**
 * The logger doesn't return a promise for its writes. Advancing the fake clock gives the pending
 * ones time to finish.
 */
const settle = () => vi.advanceTimersByTimeAsync(10);

describe('the log on the phone', () => {
  let logger: FileLoggerService;
  let logFile: LogFileService;
  const today = 'logs/2025-09-08_log.txt';

  beforeEach(() => {
    vi.useFakeTimers({ now: Date.parse('2025-09-08T10:00:00Z') });
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'info').mockReturnValue();
    disk.files.clear();
    disk.failing.clear();
    logger = TestBed.inject(FileLoggerService);
    logFile = TestBed.inject(LogFileService);
  });
  afterEach(() => vi.useRealTimers());

  it('holds every line in its order, those from before its opening first', async () => {
    disk.files.set(today, 'an earlier start\n');
    // `init` must carry on when the folder can't be created, as it may exist already.
    disk.failing.add('mkdir');
    logger.info('first');
    logger.trace({ second: true });
    await logFile.init();
    logger.info('third');
    await settle();
    expect(disk.files.get(today)).toBe(
      'an earlier start\n' +
        '2025-09-08T10:00:00.000Z\tINFO\tfirst\n' +
        '2025-09-08T10:00:00.000Z\tTRACE\t{"second":true}\n' +
        '2025-09-08T10:00:00.000Z\tINFO\tthird\n',
    );
  });

  it('keeps seven days', async () => {
    // At 10:00 on 8 September, the file of 1 September is 7 days and 10 hours old and goes. The
    // next one, at 6 days and 10 hours, stays, as does a name without a date.
    for (const name of ['2025-09-01_log.txt', '2025-09-02_log.txt', 'notes.txt']) {
      disk.files.set(`logs/${name}`, '');
    }
    await logFile.init();
    await settle();
    expect([...disk.files.keys()]).toEqual(['logs/2025-09-02_log.txt', 'logs/notes.txt', today]);
  });

  it('loses one line to a failed write, not those behind it', async () => {
    await logFile.init();
    disk.failing.add('appendFile');
    logger.info('lost');
    // The failure ends the loop after `lost` has left the queue. This line is still in it, and is
    // written when `next` starts the loop again.
    logger.info('waiting');
    await settle();
    disk.failing.clear();
    logger.info('next');
    await settle();
    expect(disk.files.get(today)?.match(/\w+$/gm)).toEqual(['waiting', 'next']);
  });

  it('goes to support as an archive of the files that can be read', async () => {
    disk.files.set('logs/a.txt', 'Grüße').set('logs/b.txt', 'b');
    disk.failing.add('logs/b.txt');
    const support = TestBed.inject(SupportPackageService);
    const entries = async (...args: [string, string?]) => {
      const [name, base64] = (await support.getSupportPackage(...args)).split('//');
      // `atob` gives one character for each byte. With `true`, `strToU8` turns them back into
      // single bytes instead of encoding them as UTF-8.
      const files = unzipSync(strToU8(atob(base64), true));
      return [name, Object.entries(files).map(([path, content]) => [path, strFromU8(content)])];
    };
    expect(await entries('support')).toEqual(['base64:support.zip', [['a.txt', 'Grüße']]]);
    expect(await entries('sup:port', 'phone')).toEqual(['base64:support.zip', [['phone/a.txt', 'Grüße']]]);
    disk.failing.add('readdir');
    expect(await entries('support')).toEqual(['base64:support.zip', []]);
  });
});
