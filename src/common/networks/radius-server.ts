/*
 * Holds the settings of one RADIUS server while a form edits them, and turns them into a record.
 * Values are taken in unchecked, by copy or by direct assignment, and are normalized only on the
 * way out, in toRecord. Both prepareData and equals go through it, so servers are compared by what
 * they would send and not by what was typed.
 */
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { typedNumber } from '@common/vocabulary/typed-number';

export interface RadiusServerData {
  serverHost?: string;
  sharedSecret?: string;
  timeout?: number | null;
  retryCount?: number | null;
  authPort?: number | null;
  accountingPort?: number | null;
}

/** For the data sources: a change of one member writes them all, since a secret belongs to its server. */
export const RADIUS_SERVER_TOGETHER = ['serverHost', 'sharedSecret'];

/** A RADIUS server for a network, for switch ports or for the guest portal. */
export class RadiusServer {
  static readonly RADIUS_SERVER_HOST_MAX_LENGTH = 127;
  static readonly RADIUS_SHARED_SECRET_MAX_LENGTH = 64;
  static readonly RADIUS_SERVER_NAS_IDENTIFIER_MAX_LENGTH = 64;

  static readonly RADIUS_SERVER_TIMEOUT_DEFAULT = 5;
  static readonly RADIUS_SERVER_TIMEOUT_MIN = 1;
  static readonly RADIUS_SERVER_TIMEOUT_MAX = 30;

  static readonly RADIUS_SERVER_RETRY_COUNT_DEFAULT = 3;
  static readonly RADIUS_SERVER_RETRY_COUNT_MIN = 1;
  static readonly RADIUS_SERVER_RETRY_COUNT_MAX = 5;

  static readonly RADIUS_SERVER_AUTH_PORT_DEFAULT = 1812;
  static readonly RADIUS_SERVER_AUTH_PORT_MIN = 1;
  static readonly RADIUS_SERVER_AUTH_PORT_MAX = 65535;

  static readonly RADIUS_SERVER_ACCOUNTING_PORT_DEFAULT = 1813;
  static readonly RADIUS_SERVER_ACCOUNTING_PORT_MIN = 1;
  static readonly RADIUS_SERVER_ACCOUNTING_PORT_MAX = 65535;

  serverHost?: string;
  sharedSecret?: string;
  /**
   * Declared as a number, but an input field can leave a text such as "30" in here and in the
   * three below. Use the values from prepareData rather than the fields.
   */
  timeout = RadiusServer.RADIUS_SERVER_TIMEOUT_DEFAULT;
  retryCount = RadiusServer.RADIUS_SERVER_RETRY_COUNT_DEFAULT;
  authPort = RadiusServer.RADIUS_SERVER_AUTH_PORT_DEFAULT;
  accountingPort = RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_DEFAULT;

  constructor(source?: RadiusServerData | null) {
    this.copy(source);
  }

  /** Copies all members of a record or of another server. Missing ones get their defaults. */
  copy(source?: RadiusServerData | null): void {
    // Without a source, host and secret are cleared and don't keep their former values.
    this.serverHost = source?.serverHost;
    this.sharedSecret = source?.sharedSecret;
    // Only null and undefined are replaced here. A 0 is copied as it is and becomes the default
    // later, in toRecord.
    this.timeout = source?.timeout ?? RadiusServer.RADIUS_SERVER_TIMEOUT_DEFAULT;
    this.retryCount = source?.retryCount ?? RadiusServer.RADIUS_SERVER_RETRY_COUNT_DEFAULT;
    this.authPort = source?.authPort ?? RadiusServer.RADIUS_SERVER_AUTH_PORT_DEFAULT;
    this.accountingPort = source?.accountingPort ?? RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_DEFAULT;
  }

  /** Works for incomplete servers, too. */
  equals(other: RadiusServer | null | undefined): boolean {
    // A timeout of 31 equals one of 5, since both are written as 5. Null equals no server, not
    // even an empty one.
    return !!other && isDeepEqual(this.toRecord(), other.toRecord());
  }

  /**
   * The numbers needn't be checked, because toRecord brings them into range.
   */
  isValid(): boolean {
    return !!this.serverHost && !!this.sharedSecret;
  }

  /** Null for a server without host or secret. */
  prepareData(): RadiusServerData | null {
    return this.isValid() ? this.toRecord() : null;
  }

  /** A number outside its range becomes the default. */
  private toRecord(): RadiusServerData {
    // An emptied field becomes undefined, so that it equals one that was never filled in.
    return {
      serverHost: this.serverHost || undefined,
      sharedSecret: this.sharedSecret || undefined,
      timeout: inRange(
        this.timeout,
        RadiusServer.RADIUS_SERVER_TIMEOUT_MIN,
        RadiusServer.RADIUS_SERVER_TIMEOUT_MAX,
        RadiusServer.RADIUS_SERVER_TIMEOUT_DEFAULT,
      ),
      retryCount: inRange(
        this.retryCount,
        RadiusServer.RADIUS_SERVER_RETRY_COUNT_MIN,
        RadiusServer.RADIUS_SERVER_RETRY_COUNT_MAX,
        RadiusServer.RADIUS_SERVER_RETRY_COUNT_DEFAULT,
      ),
      authPort: inRange(
        this.authPort,
        RadiusServer.RADIUS_SERVER_AUTH_PORT_MIN,
        RadiusServer.RADIUS_SERVER_AUTH_PORT_MAX,
        RadiusServer.RADIUS_SERVER_AUTH_PORT_DEFAULT,
      ),
      accountingPort: inRange(
        this.accountingPort,
        RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_MIN,
        RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_MAX,
        RadiusServer.RADIUS_SERVER_ACCOUNTING_PORT_DEFAULT,
      ),
    };
  }
}

/**
 * Both bounds are inclusive: with 1 to 30 and a default of 5, "30" gives 30 and 31 gives 5. NaN
 * fails the comparison and gives the default, too. The default itself isn't checked, so it must
 * lie within the bounds.
 */
function inRange(typed: number, min: number, max: number, otherwise: number): number {
  const value = typedNumber(typed) ?? otherwise;
  return value >= min && value <= max ? value : otherwise;
}
