/*
 * Converts the cloud's graph of a site into nodes and edges. A node wraps the wired client, device
 * or stack that its record holds, while an edge knows its two ends by id only, so `getNodeById`
 * leads from an edge to what stands there. An empty reply gives a graph without nodes and edges.
 */
import { type ApiTopologyNodeType } from '@common/vocabulary/api-enums';
import { SiteTopologyIconType } from './site-topology-icon-type';
import { ClientListItem, type ClientListItemData } from '@common/clients/client-list-item';
import { Device, type DeviceData } from '@common/devices/device';
import { DeviceStack, type DeviceStackData } from '@common/devices/device-stack';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { modelsOf } from '@common/vocabulary/list-reply';

interface SiteGraphTopologyNodeData {
  id: string;
  iconType?: ApiTopologyNodeType;
  wiredClient?: ClientListItemData | null;
  device?: DeviceData | null;
  deviceStack?: DeviceStackData | null;
}

interface SiteGraphTopologyEdgeData {
  sourceNodeId: string;
  targetNodeId: string;
  loopDetected?: boolean;
}

export interface SiteGraphTopologyData {
  nodes?: SiteGraphTopologyNodeData[] | null;
  edges?: SiteGraphTopologyEdgeData[] | null;
}

export class SiteGraphTopologyNode {
  readonly id: string;
  /** Missing for a device, which has an icon of its own. */
  readonly iconType?: SiteTopologyIconType;
  readonly wiredClient?: ClientListItem;
  readonly device?: Device;
  readonly deviceStack?: DeviceStack;

  constructor({ id, iconType, wiredClient, device, deviceStack }: SiteGraphTopologyNodeData) {
    this.id = id;
    // Only an absent type falls back to the network segment. A type that has no icon member, such
    // as `device`, stays undefined.
    this.iconType = SiteTopologyIconType.fromApiId(iconType ?? 'networkSegment');
    // Null and absent both become undefined here and in the next two lines, so callers have a
    // single case to check.
    this.wiredClient = wiredClient ? new ClientListItem(wiredClient) : undefined;
    this.device = device ? new Device(device) : undefined;
    this.deviceStack = deviceStack ? new DeviceStack(deviceStack) : undefined;
  }
}

export class SiteGraphTopologyEdge {
  readonly id: string;
  readonly sourceNodeId: string;
  readonly targetNodeId: string;
  readonly loopDetected: boolean;

  /** The cloud's edges have no id, so it is made of the position in the list. */
  constructor(data: SiteGraphTopologyEdgeData, position: number) {
    // The first edge becomes `id-0`, the second `id-1`. Such an id holds within one reply: if the
    // list changes, the same link can get another one.
    this.id = `id-${position}`;
    this.sourceNodeId = data.sourceNodeId;
    this.targetNodeId = data.targetNodeId;
    this.loopDetected = !!data.loopDetected;
  }
}

/** The links between the devices, stacks and wired clients of a site and the Internet. */
export class SiteGraphTopology {
  readonly nodes: SiteGraphTopologyNode[];
  readonly edges: SiteGraphTopologyEdge[];

  constructor(reply?: SiteGraphTopologyData | null) {
    const { nodes, edges } = reply ?? {};
    this.nodes = modelsOf({ elements: nodes }, (node) => new SiteGraphTopologyNode(node));
    // Empty entries are dropped before the edges are numbered, so an edge, a null and another edge
    // give `id-0` and `id-1`, without a gap.
    this.edges = (edges ?? []).filter(isTruthy).map((edge, position) => new SiteGraphTopologyEdge(edge, position));
  }

  getNodeById(id: string): SiteGraphTopologyNode | undefined {
    // Searches the list from the start: the first node with the id wins, and an unknown id gives
    // undefined.
    return this.nodes.find((node) => node.id === id);
  }
}
