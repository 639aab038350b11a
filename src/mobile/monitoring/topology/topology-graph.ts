/*
 * Reduces the graph of a site to the nodes, links and clusters to draw, all computed once in the
 * constructor. It indexes nodes by id and edges by both of their ends, then walks depth-first from
 * the first root. The walk records each accepted node in a shared set of ids, which stops it in
 * loops and afterwards decides which edges become links. The links must therefore be made after
 * the walk. The functions below the class derive state, severity and counter from the device,
 * stack or client that a node carries.
 */
import { AlertSeverity } from '@common/monitoring/alert-severity';
import {
  type SiteGraphTopology,
  type SiteGraphTopologyEdge,
  type SiteGraphTopologyNode,
} from '@common/monitoring/site-graph-topology';
import { SiteTopologyIconType } from '@common/monitoring/site-topology-icon-type';
import { ClientHealth } from '@common/clients/client-health';
import { type DeviceEntity } from '@common/devices/device-entity';
import { DeviceOperationalState } from '@common/devices/device-operational-state';
import { DeviceStatus } from '@common/devices/device-status';

/** The highest number of clients that is shown on a device. */
const COUNTER_MAX = 99;

export interface TopologyNode {
  id: string;
  label: string;
  siteGraphTopologyNode: SiteGraphTopologyNode;
  nodeIcon: string;
  statusClass: string;
  /** Undefined for nodes without a number of clients. */
  clientCount?: string;
  /** The severity of its worst problem. */
  severity?: AlertSeverity;
  /** Whether a tap on the node shows details. */
  hasDetailRedirect: boolean;
}

export interface TopologyLink {
  id: string;
  source: string;
  target: string;
  linkTypeClass: string;
  statusClass: string;
}

/** A stack that is drawn as a frame around its switches. */
export interface TopologyCluster {
  /**
   * The id of the stack, equal to the deviceStackId of its switches.
   */
  id: string;
  label: string;
  /** Undefined if the cloud sends only the switches. */
  siteGraphTopologyNode?: SiteGraphTopologyNode;
  severity?: AlertSeverity;
  /**
   * In the order in which the walk reaches the switches.
   */
  childNodeIds: string[];
}

export interface TopologyView {
  /** Whether to draw the switches of a stack instead of the stack. */
  explodeStack: boolean;
  /**
   * Names a node without device, stack and client: "WAN" if true, otherwise "LAN".
   */
  isGatewayConfiguration: boolean;
}

/**
 * The part of the site that is drawn: everything connected to the Internet, or to the local network if that is the
 * root.
 */
export class TopologyGraph {
  readonly nodes: TopologyNode[] = [];
  readonly links: TopologyLink[];
  readonly clusters: TopologyCluster[] = [];

  private readonly nodesById: Map<string, SiteGraphTopologyNode>;
  private readonly edgesByNodeId = new Map<string, SiteGraphTopologyEdge[]>();
  private readonly drawnIds = new Set<string>();

  constructor(
    { nodes, edges }: Pick<SiteGraphTopology, 'nodes' | 'edges'>,
    private readonly view: TopologyView,
  ) {
    this.nodesById = new Map(nodes.map((node) => [node.id, node]));
    for (const edge of edges) {
      // Listed under both ends, because the walk also follows links from the lower to the upper
      // node.
      this.mapEdgeByNodeId(edge.sourceNodeId, edge);
      this.mapEdgeByNodeId(edge.targetNodeId, edge);
    }
    // Further roots are drawn only if they are linked to the first one. Without a root, nothing is
    // drawn.
    this.buildGraph(nodes.find(isRootNode));
    this.links = edges
      .filter(({ sourceNodeId, targetNodeId }) => this.drawnIds.has(sourceNodeId) && this.drawnIds.has(targetNodeId))
      .map((edge) => this.toLink(edge));
  }

  private mapEdgeByNodeId(nodeId: string, edge: SiteGraphTopologyEdge): void {
    this.edgesByNodeId.set(nodeId, [...(this.edgesByNodeId.get(nodeId) ?? []), edge]);
  }

  private buildGraph(node: SiteGraphTopologyNode | undefined): void {
    // The node is marked as drawn before its neighbours are visited, which ends the recursion in a
    // loop. A refused node is not passed through either, so whatever hangs only on it stays out.
    if (!node || !this.addNodeUnique(node)) {
      return;
    }
    for (const { sourceNodeId, targetNodeId } of this.edgesByNodeId.get(node.id) ?? []) {
      // Takes the other end of the edge. An edge to an id without a node gives undefined, which
      // the check above absorbs.
      this.buildGraph(this.nodesById.get(targetNodeId === node.id ? sourceNodeId : targetNodeId));
    }
  }

  /**
   * Adds a node unless it is drawn already. The cloud sends stacks as well as their switches, but only one of the two
   * is drawn.
   */
  private addNodeUnique(node: SiteGraphTopologyNode): boolean {
    const stackId = node.device?.deviceStackId;
    // Exploded, the stack itself is refused; otherwise its switches are. A switch that gets past
    // this line is thus always drawn in an exploded view, and only then are clusters made.
    if (this.drawnIds.has(node.id) || (this.view.explodeStack ? node.deviceStack : stackId)) {
      return false;
    }
    if (stackId) {
      this.addToCluster(node.id, stackId);
    }
    this.drawnIds.add(node.id);
    this.nodes.push(this.toNode(node));
    return true;
  }

  private addToCluster(nodeId: string, stackId: string): void {
    // The first switch of a stack creates its cluster, later ones join it. The stack is looked up
    // among all nodes, as it is never among the drawn ones here.
    let cluster = this.clusters.find(({ id }) => id === stackId);
    if (!cluster) {
      const node = this.nodesById.get(stackId);
      cluster = {
        id: stackId,
        label: node ? this.getNodeName(node) : stackId,
        siteGraphTopologyNode: node,
        severity: node?.deviceStack?.getStackSpecificMostSevereAlert()?.severity,
        childNodeIds: [],
      };
      this.clusters.push(cluster);
    }
    cluster.childNodeIds.push(nodeId);
  }

  private toNode(node: SiteGraphTopologyNode): TopologyNode {
    // Clients and plain roots have no entity, which leaves their counter and severity undefined.
    // The check is on the entity and not on the count, so a count of 0 still gives "0".
    const entity = node.deviceStack ?? node.device;
    return {
      id: node.id,
      label: this.getNodeName(node),
      siteGraphTopologyNode: node,
      nodeIcon: node.device?.getIcon() ?? node.iconType?.getIcon() ?? 'kob-device',
      statusClass: getStatusClass(node),
      clientCount: entity && formatCounterValue(entity.getClientsCount()),
      severity: entity && getHighestSeverity(entity),
      hasDetailRedirect: !!entity || !isRootNode(node),
    };
  }

  private getNodeName({ device, deviceStack, wiredClient }: SiteGraphTopologyNode): string {
    const root = this.view.isGatewayConfiguration ? 'WAN' : 'LAN';
    return device?.name ?? deviceStack?.name ?? wiredClient?.name ?? root;
  }

  private toLink({ id, sourceNodeId, targetNodeId, loopDetected }: SiteGraphTopologyEdge): TopologyLink {
    // Present for certain: only edges between drawn nodes get here, and those nodes come from the
    // same list as the map.
    const target = this.nodesById.get(targetNodeId)!;
    const isOverTheAir = !!target.device?.isOverTheAirConnectivity();
    return {
      id,
      source: sourceNodeId,
      target: targetNodeId,
      linkTypeClass: loopDetected ? 'link-wired link-loop' : isOverTheAir ? 'link-mesh' : 'link-wired',
      statusClass: getStatusClass(target),
    };
  }
}

/**
 * A node without device, stack and client is a root whatever its icon, and the Internet icon makes
 * any node one.
 */
const isRootNode = ({ device, deviceStack, wiredClient, iconType }: SiteGraphTopologyNode): boolean =>
  (!device && !deviceStack && !wiredClient) || iconType === SiteTopologyIconType.INTERNET;

/**
 * 99 gives "99" and 100 gives "++".
 */
const formatCounterValue = (count: number): string => (count > COUNTER_MAX ? '++' : `${count}`);

function getStatusClass({ device, deviceStack, wiredClient }: SiteGraphTopologyNode): string {
  const state = device?.operationalState ?? deviceStack?.operationalState;
  // Only a client without a device or stack state goes on from here. A node with none of them gets
  // an empty class.
  if (state || !wiredClient) {
    return state?.getColorClass() ?? '';
  }
  // One of the two signs is enough for down. A client with neither, even one without any status,
  // counts as active.
  const isDown = wiredClient.deviceStatus === DeviceStatus.DOWN || wiredClient.health === ClientHealth.OFFLINE;
  return (isDown ? DeviceOperationalState.DOWN : DeviceOperationalState.ACTIVE).getColorClass();
}

/**
 * Major wins wherever it occurs, in the alert or in a problem. Otherwise any problem gives minor,
 * even if the worst alert is only "info". Without problems the severity of the alert stands, or
 * undefined if there is no alert.
 */
function getHighestSeverity(entity: DeviceEntity): AlertSeverity | undefined {
  const severity = entity.getMostSevereAlert()?.severity;
  const severities = [severity, ...entity.getProblems().map((problem) => problem.severity)];
  if (severities.includes(AlertSeverity.MAJOR)) {
    return AlertSeverity.MAJOR;
  }
  return entity.hasProblems ? AlertSeverity.MINOR : severity;
}
