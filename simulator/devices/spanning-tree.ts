/*
 * Answers requests about the spanning tree of a site. Reading builds a record from the tree's
 * state and the root bridge, while changing the base priority or asking for a new calculation
 * reassigns the priorities and notes a topology change.
 */
import { flag, number, optional, read } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { assignPriorities, highestPriority, priorityStep } from './rules/bridge-priorities.ts';

/**
 * Without a root bridge, the base priority stands in for the root's priority.
 */
function treeRecord({ devices, now }: Site) {
  const { basePriority, changedAt, changes, useRstp } = devices.spanningTree;
  const root = devices.rootBridge;
  return {
    useRstp,
    stpBaseBridgePriority: basePriority,
    rootBridgeId: root?.id,
    rootBridgePriority: root?.stpBridgePriority ?? basePriority,
    helloMessageFrequencyInSeconds: 2,
    topologyChangesCount: changes,
    topologyChangesDurationInSeconds: changedAt === undefined ? undefined : now - changedAt,
  };
}

/**
 * Priorities and the noted change belong together, so both routes go through here.
 */
function reassign(site: Site): void {
  assignPriorities(site);
  site.devices.spanningTree.noteChange(site.now);
}

export const spanningTree: Route<SiteCall>[] = [
  { method: 'GET', path: 'spanningTree', answer: ({ site }) => treeRecord(site) },
  {
    method: 'PUT',
    path: 'spanningTree',
    answer: ({ site, body }) => {
      const { spanningTree: tree } = site.devices;
      const sent = read(body, { useRstp: optional(flag), stpBaseBridgePriority: optional(number) });
      const base = sent.stpBaseBridgePriority ?? tree.basePriority;
      // Checked before anything is stored, so a refused request changes nothing.
      if (base % priorityStep !== 0 || base < 0 || base > highestPriority) {
        throw new Refusal(400, { error: 'no such priority' });
      }
      tree.useRstp = sent.useRstp ?? tree.useRstp;
      // The protocol setting is already stored here. An unchanged priority must not count as a
      // topology change.
      if (base === tree.basePriority) return;
      tree.basePriority = base;
      reassign(site);
    },
  },
  {
    method: 'POST',
    path: 'spanningTree',
    action: 'computeDevicesBridgePriority',
    answer: ({ site }) => reassign(site),
  },
];
