/** The clients that can use a wireless network, a port or a link aggregation. */
export interface AllowList {
  isAllowListEnabled: boolean;
  allowed: string[];
  /** When a search for new clients was started. During the search, all clients can connect. */
  openSince?: number;
}

const secondsOpen = 600;

export function newAllowList(): AllowList {
  return { isAllowListEnabled: false, allowed: [] };
}

export function isOpen({ openSince }: AllowList, now: number): boolean {
  return openSince !== undefined && now < openSince + secondsOpen;
}

/** Whether a client can connect. */
export function admits(list: AllowList, macAddress: string, now: number): boolean {
  return !list.isAllowListEnabled || list.allowed.includes(macAddress) || isOpen(list, now);
}
