export interface Place {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

export interface Area extends Place, Size {}

/** The links between the nodes, by id. */
export interface TopologyShape {
  nodes: { id: string }[];
  links: { source: string; target: string }[];
  clusters: { id: string; childNodeIds: string[] }[];
}

export interface TopologyLayout {
  /** The centre of each node. */
  places: Map<string, Place>;
  /** The upper left corner and the size of each cluster. */
  areas: Map<string, Area>;
}

const MAX_SPREAD = 1.7;

/** Spreads the nodes to use the free space beside or above the site, up to a limit. */
export function spreadOut(layout: TopologyLayout, room: Size): TopologyLayout {
  const { places, areas } = layout;
  const { width, height } = boundsOf(layout);
  const surplus = room.width && room.height && width && height ? room.width / width / (room.height / height) : 1;
  const wider = Math.min(MAX_SPREAD, Math.max(1, surplus));
  const higher = Math.min(MAX_SPREAD, Math.max(1, 1 / surplus));
  return {
    places: new Map([...places].map(([id, { x, y }]) => [id, { x: x * wider, y: y * higher }])),
    areas: new Map(
      [...areas].map(([id, area]) => [
        id,
        { x: area.x * wider, y: area.y * higher, width: area.width * wider, height: area.height * higher },
      ]),
    ),
  };
}

export function boundsOf({ places, areas }: TopologyLayout): Area {
  const corners = [...areas.values()].flatMap(({ x, y, width, height }) => [
    { x, y },
    { x: x + width, y: y + height },
  ]);
  const points = [...places.values(), ...corners];
  const xs = points.map(({ x }) => x);
  const ys = points.map(({ y }) => y);
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

/** The distance between the two nodes that are closest to each other. */
export function smallestDistance({ places }: TopologyLayout): number {
  const points = [...places.values()];
  const distances = points.flatMap((one, index) =>
    points.slice(index + 1).map((other) => Math.hypot(one.x - other.x, one.y - other.y)),
  );
  return Math.min(...distances);
}
