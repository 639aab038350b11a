/*
 * Lays out two invented sites and checks how the places relate to each other instead of exact
 * coordinates. The large one has to stay legible when scaled to a phone, the small one has to keep
 * its stack together.
 */
import { expect, it } from 'vitest';
import { TopologyOrientation } from '@common/monitoring/topology-orientation';
import { layOutTopology } from './topology-layout';
import { boundsOf, smallestDistance, spreadOut, type TopologyShape } from './topology-places';

const { LEFT_RIGHT, TOP_BOTTOM } = TopologyOrientation;

/** Each link is written as "upper lower". */
const shapeOf = (links: string[], clusters: TopologyShape['clusters'] = []): TopologyShape => ({
  nodes: [...new Set(links.flatMap((link) => link.split(' ')))].map((id) => ({ id })),
  links: links.map((link) => ({ source: link.split(' ')[0], target: link.split(' ')[1] })),
  clusters,
});

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);
/**
 * One root, one gateway, 9 floors and 9 times 6 rooms make the 65 places expected below.
 */
const largeSite = shapeOf([
  'root gateway',
  ...numbers(9).flatMap((floor) => [`gateway ${floor}`, ...numbers(6).map((room) => `${floor} ${floor}-${room}`)]),
]);

it.each([LEFT_RIGHT, TOP_BOTTOM])(
  'finds a large site room on a phone, nodes apart from each other: %s',
  (orientation) => {
    const layout = spreadOut(layOutTopology(largeSite, orientation), { width: 390, height: 500 });
    const { places } = layout;
    expect(places.size).toBe(65);
    const { width, height } = boundsOf(layout);
    // The smaller ratio is the one at which the whole drawing fits, so the distance below is
    // measured as it appears on the screen.
    const scale = Math.min(390 / width, 500 / height);
    expect(smallestDistance(layout) * scale).toBeGreaterThan(15);

    // The axis along which the ranks follow each other; every link must lead forward on it.
    const ahead = orientation === LEFT_RIGHT ? 'x' : 'y';
    for (const { source, target } of largeSite.links) {
      expect(places.get(target)![ahead]).toBeGreaterThan(places.get(source)![ahead]);
    }
  },
);

it('draws a frame around the switches of a stack and nothing else', () => {
  // The switches form a ring, and "top top" links a node to itself. The nodes root, a and b must
  // end up outside the frame.
  const shape = shapeOf(
    ['root top', 'top middle', 'middle low', 'low top', 'low a', 'middle b', 'top top'],
    [{ id: 'stack', childNodeIds: ['top', 'middle', 'low'] }],
  );
  const { places, areas } = layOutTopology(shape, LEFT_RIGHT);
  const { x, y, width, height } = areas.get('stack')!;
  const inside = [...places].filter(([, at]) => at.x > x && at.x < x + width && at.y > y && at.y < y + height);
  expect(inside.map(([id]) => id).sort()).toEqual(['low', 'middle', 'top']);
});
