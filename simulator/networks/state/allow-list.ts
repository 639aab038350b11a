/** The clients that may use a wireless network, a port or a link aggregation. */
export interface AllowList {
  isAllowListEnabled: boolean;
  allowed: string[];
  /** Since when strangers are let in, so that they can be seen and picked. */
  openSince?: number;
}

const secondsOpen = 600;

export function newAllowList(): AllowList {
  return { isAllowListEnabled: false, allowed: [] };
}

export function isOpen({ openSince }: AllowList, now: number): boolean {
  return openSince !== undefined && now < openSince + secondsOpen;
}

/** Whether the list lets somebody in. */
export function admits(list: AllowList, macAddress: string, now: number): boolean {
  return !list.isAllowListEnabled || list.allowed.includes(macAddress) || isOpen(list, now);
}
