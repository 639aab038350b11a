import { graphlib, layout } from '@dagrejs/dagre';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { type Area, type Place, type TopologyLayout, type TopologyShape } from './topology-places';

const EDGE_PADDING = 100;
const RANK_PADDING = 200;
const NODE_PADDING = 80;
/** The distance between the rows of a bunch. */
const ROW_PADDING = 150;

/** The space for a node: `along` its rank, and `ahead` to the next rank. */
interface Box {
  along: number;
  ahead: number;
}

/**
 * The devices that are connected only to one switch, laid out as a unit. On a large site they stand in several rows,
 * each one shifted against the row before, so that the whole site fits on a phone.
 */
class Bunch {
  readonly ids: string[] = [];

  constructor(
    private readonly box: Box,
    private readonly rows: number,
  ) {}

  get size(): Box {
    return {
      along: this.box.along + (this.ids.length - 1) * this.step,
      ahead: this.box.ahead + (Math.min(this.rows, this.ids.length) - 1) * ROW_PADDING,
    };
  }

  /** The position of a node relative to the centre of the bunch. */
  offsetOf(index: number): Box {
    const { along, ahead } = this.size;
    return {
      along: (this.box.along - along) / 2 + index * this.step,
      ahead: (this.box.ahead - ahead) / 2 + (index % this.rows) * ROW_PADDING,
    };
  }

  private get step(): number {
    return (this.box.along + NODE_PADDING) / this.rows;
  }
}

export function layOutTopology(
  { nodes, links, clusters }: TopologyShape,
  orientation: TopologyOrientation,
): TopologyLayout {
  const isLeftRight = orientation === TopologyOrientation.LEFT_RIGHT;
  const box = clusters.length ? { along: 60, ahead: 60 } : { along: isLeftRight ? 60 : 30, ahead: 20 };
  const toSize = ({ along, ahead }: Box) =>
    isLeftRight ? { width: ahead, height: along } : { width: along, height: ahead };

  const graph = new graphlib.Graph({ compound: true });
  graph.setGraph({
    rankdir: isLeftRight ? 'LR' : 'TB',
    rankalign: 'top',
    edgesep: EDGE_PADDING,
    ranksep: RANK_PADDING,
    nodesep: NODE_PADDING,
  });
  graph.setDefaultEdgeLabel(() => ({}));

  const bunches = findBunches({ nodes, links, clusters }, box);
  const bunchOf = new Map([...bunches].flatMap(([id, { ids }]) => ids.map((leaf) => [leaf, id] as const)));
  for (const { id } of nodes) {
    if (!bunchOf.has(id)) {
      graph.setNode(id, toSize(box));
    }
  }
  for (const [id, bunch] of bunches) {
    graph.setNode(id, toSize(bunch.size));
  }
  for (const { id, childNodeIds } of clusters) {
    graph.setNode(`cluster ${id}`, {});
    childNodeIds.forEach((child) => graph.setParent(child, `cluster ${id}`));
  }
  for (const { source, target } of links) {
    if (source !== target) {
      graph.setEdge(bunchOf.get(source) ?? source, bunchOf.get(target) ?? target);
    }
  }
  layout(graph);

  const placeOf = (id: string): Place => {
    const { x, y } = graph.node(id);
    return { x, y };
  };
  const places = new Map<string, Place>();
  for (const { id } of nodes) {
    const bunchId = bunchOf.get(id);
    if (!bunchId) {
      places.set(id, placeOf(id));
      continue;
    }
    const bunch = bunches.get(bunchId)!;
    const middle = placeOf(bunchId);
    const offset = toSize(bunch.offsetOf(bunch.ids.indexOf(id)));
    places.set(id, { x: middle.x + offset.width, y: middle.y + offset.height });
  }
  const areas = clusters.map(({ id }): [string, Area] => {
    const { x, y, width, height } = graph.node(`cluster ${id}`);
    return [id, { x: x - width / 2, y: y - height / 2, width, height }];
  });
  return { places, areas: new Map(areas) };
}

/** The bunches by their ids, in the order of the nodes. */
function findBunches({ nodes, links, clusters }: TopologyShape, box: Box): Map<string, Bunch> {
  const neighbours = new Map<string, string[]>(nodes.map(({ id }) => [id, []]));
  for (const { source, target } of links) {
    neighbours.get(source)!.push(target);
    neighbours.get(target)!.push(source);
  }
  const members = new Set(clusters.flatMap(({ childNodeIds }) => childNodeIds));
  const leaves = nodes.slice(1).filter(({ id }) => neighbours.get(id)!.length === 1 && !members.has(id));
  const rows = Math.min(3, Math.ceil(leaves.length / 20));

  const bunches = new Map<string, Bunch>();
  for (const { id } of leaves) {
    const bunchId = `bunch ${neighbours.get(id)![0]}`;
    const bunch = bunches.get(bunchId) ?? new Bunch(box, rows);
    bunch.ids.push(id);
    bunches.set(bunchId, bunch);
  }
  return bunches;
}
