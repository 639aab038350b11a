/*
 * Builds a chain of an Internet node, a device and a node without a type, and checks the icons,
 * the lookup by id and the ids given to the links.
 */
import { beforeEach, expect, it } from 'vitest';
import { SiteTopologyIconType } from './site-topology-icon-type';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { SiteGraphTopology } from './site-graph-topology';

beforeEach(() => translateForTests());

it('knows what stands at each node and gives its links ids', () => {
  const topology = new SiteGraphTopology({
    nodes: [
      { id: 'i', iconType: 'internet' },
      { id: 'd', iconType: 'device', device: { id: 'd', serialNumber: 'CN1' } },
      { id: 'n' },
    ],
    edges: [
      { sourceNodeId: 'i', targetNodeId: 'd', loopDetected: true },
      { sourceNodeId: 'd', targetNodeId: 'n' },
    ],
  });

  // The type `device` has no icon member and gives undefined, while the node without any type
  // becomes a network segment.
  expect(topology.nodes.map(({ iconType }) => iconType)).toEqual([
    SiteTopologyIconType.INTERNET,
    undefined,
    SiteTopologyIconType.NETWORK_SEGMENT,
  ]);
  expect(topology.getNodeById('d')?.device?.serialNumber).toBe('CN1');
  // The second edge says nothing about a loop, which comes out as false.
  expect(topology.edges.map(({ id, loopDetected }) => [id, loopDetected])).toEqual([
    ['id-0', true],
    ['id-1', false],
  ]);
});
