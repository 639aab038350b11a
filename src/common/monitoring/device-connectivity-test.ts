/*
 * Describes the record of a connectivity test and wraps it in a read-only model. The DNS lookup,
 * the ping and the traceroute are optional parts, each with a state of its own next to the state
 * of the whole test. The model takes the members over as they are, except for the creation time,
 * which becomes a date object.
 */
import {
  ApiConnectivityTestState,
  type ApiConnectivityTestResult,
  type ApiDnsLookupResult,
  type ApiDnsLookupState,
  type ApiPingState,
  type ApiTracerouteHopResult,
  type ApiTracerouteState,
} from '@common/vocabulary/api-enums';
import { DateTimeType } from '@common/vocabulary/date-time-type';

export interface DnsLookupData {
  state: ApiDnsLookupState;
  result?: ApiDnsLookupResult;
}

export interface PingData {
  state: ApiPingState;
  requestCount?: number;
  replyCount?: number;
  minRttMs?: number;
  maxRttMs?: number;
  avgRttMs?: number;
}

/**
 * Only the result is certain to be there, so whatever shows a hop must cope without an address and
 * a response time.
 */
export interface TracerouteHopData {
  ipAddress?: string;
  result: ApiTracerouteHopResult;
  responseTimeInMs?: number;
}

export interface TracerouteData {
  state: ApiTracerouteState;
  hopHistory?: TracerouteHopData[];
}

export interface DeviceConnectivityTestData {
  id: string;
  deviceId: string;
  address: string;
  targetIpAddress?: string;
  dnsServer?: string;
  createdTime: number;
  /**
   * A test without a state counts as still in progress.
   */
  state?: ApiConnectivityTestState;
  result?: ApiConnectivityTestResult;
  dnsLookup?: DnsLookupData;
  ping?: PingData;
  traceroute?: TracerouteData;
}

/** A test whether one device can reach an address. */
export class DeviceConnectivityTest {
  readonly id: string;
  readonly deviceId: string;
  /** As the user typed it. */
  readonly address: string;
  readonly targetIpAddress?: string;
  readonly dnsServer?: string;
  readonly createdTime: DateTimeType;
  readonly state?: ApiConnectivityTestState;
  readonly result?: ApiConnectivityTestResult;
  /**
   * This part, the ping and the traceroute are the objects of the record itself, not copies, so a
   * change to the record would show here.
   */
  readonly dnsLookup?: DnsLookupData;
  readonly ping?: PingData;
  readonly traceroute?: TracerouteData;

  constructor(data: DeviceConnectivityTestData) {
    this.id = data.id;
    this.deviceId = data.deviceId;
    this.address = data.address;
    this.targetIpAddress = data.targetIpAddress;
    this.dnsServer = data.dnsServer;
    // `latestOf` finds the newest test by comparing these times.
    this.createdTime = new DateTimeType(data.createdTime);
    this.state = data.state;
    this.result = data.result;
    this.dnsLookup = data.dnsLookup;
    this.ping = data.ping;
    this.traceroute = data.traceroute;
  }

  /**
   * Names the two final states instead of the running ones, so a missing or unknown state counts
   * as in progress too.
   */
  get isInProgress(): boolean {
    return this.state !== ApiConnectivityTestState.Abort && this.state !== ApiConnectivityTestState.Complete;
  }
}
