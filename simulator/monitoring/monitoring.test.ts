/*
 * Checks the monitoring routes through a test client: the topology, the alerts about the wiring of
 * stacks, and the connectivity tests. The tests share one TestCloud, but each signs in with an
 * address of its own. Instead of waiting for a connectivity test, they move the time with forward
 * and read the record again.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Answer, type SignedIn, TestCloud } from '../test-client.ts';

type Loose = Record<string, Answer['body']>;

const cloud = new TestCloud();

/** The nodes that can be reached from the root without the dropped ones. */
function reachedFrom(nodes: Loose[], edges: Loose[], isDropped: (node: Loose) => boolean): string[] {
  const kept = nodes.filter((node) => !isDropped(node)).map(({ id }) => id);
  const reached = new Set([nodes[0].id]);
  // A Set also hands out the ids that are added during the loop, so this walks on until nothing
  // new is found. An id that is already in the set isn't visited again, so the walk ends even if
  // the wiring has loops.
  for (const id of reached) {
    for (const { sourceNodeId, targetNodeId } of edges) {
      // An edge counts in both directions. If it doesn't touch this node, far is undefined, which
      // is never among the kept ids.
      const far = sourceNodeId === id ? targetNodeId : targetNodeId === id ? sourceNodeId : undefined;
      if (kept.includes(far)) reached.add(far);
    }
  }
  return [...reached];
}

for (const [email, site, clients, loops] of [
  ['owner+graph@example.com', 'office', ['Switch behind the counter'], 0],
  ['trouble+graph@example.com', 'depot', [], 1],
] as const) {
  test(`the picture of the ${site} reaches every device, with stacks closed and open`, async () => {
    const user = await cloud.signIn(email);
    const { nodes, edges } = await user.get(`sites/${site}/graphTopology`);
    // Without the members, a stack is a single closed node. Without the stacks, it is open, and
    // its switches must be reachable by edges of their own.
    const isMember = ({ device }: Loose) => device?.deviceStackId !== undefined;
    const isStack = ({ deviceStack }: Loose) => deviceStack !== undefined;
    assert.equal(nodes[0].iconType, 'internet');
    for (const isDropped of [isMember, isStack]) {
      assert.equal(
        reachedFrom(nodes, edges, isDropped).length,
        nodes.filter((node: Loose) => !isDropped(node)).length,
        isDropped.name,
      );
    }
    // The empty array makes flatMap leave out the nodes that aren't clients.
    const shown = nodes.flatMap(({ wiredClient }: Loose) => wiredClient?.name ?? []);
    assert.deepEqual(shown, clients, 'only clients that carry others');
    assert.equal(edges.filter(({ loopDetected }: Loose) => loopDetected).length, loops);
  });
}

test('the alert about the wiring of a stack is active until it is acknowledged', async () => {
  const user = await cloud.signIn('trouble+chain@example.com');
  const ofType = async (type: string) => {
    const { elements } = await user.get('sites/depot/alerts');
    return elements.find((alert: Loose) => alert.type === type);
  };
  const alert = await ofType('stackRedundancyTopologyMismatch');
  const { elements: stacks } = await user.get('sites/depot/deviceStacks');
  const stack = stacks.find(({ activeAlerts }: Loose) => activeAlerts.some(({ id }: Loose) => id === alert.id));
  assert.equal(alert.alertTypeProperties.stackName, stack.name);
  // Acknowledging makes the detected topology the desired one. troublesOfWiring then finds no
  // difference, so the alert is cleared.
  await user.send('PUT', `sites/depot/deviceStacks/${stack.id}`, {
    name: stack.name,
    desiredRedundancyTopology: alert.alertTypeProperties.detectedStackRedundancyTopology,
  });
  // The alert stays in the list with its id and now has the time when it was cleared.
  const { id, clearedTime } = await ofType('stackRedundancyTopologyMismatch');
  assert.deepEqual([id, typeof clearedTime], [alert.id, 'number']);
  // A stack has at most one of the two wiring problems at a time, so this alert is about another
  // stack and must stay active.
  assert.equal((await ofType('stackMiswired')).clearedTime, undefined);
});

/** Runs a test until it is complete. */
async function diagnose(user: SignedIn, path: string, address: string) {
  const started = (await user.send('POST', `${path}?action=start`, { address })).body;
  const states = [started.state];
  // Ends only with complete, so the test must not be aborted meanwhile. A state is noted when it
  // differs from the last one, however many reads return it.
  while (states.at(-1) !== 'complete') {
    await user.forward(2);
    const [latest] = (await user.get(path)).elements;
    assert.equal(latest.id, started.id);
    // The result must appear together with the state complete, neither earlier nor later.
    assert.equal(latest.result !== undefined, latest.state === 'complete');
    if (latest.state !== states.at(-1)) states.push(latest.state);
  }
  return { states, latest: (await user.get(path)).elements[0] };
}

test('a connectivity test goes through its steps', async () => {
  const owner = await cloud.signIn('owner+diagnosis@example.com');
  const { elements } = await owner.get('sites/office/inventory');
  const path = `sites/office/connectivityTest/${elements.find(({ name }: Loose) => name === 'Lobby').id}`;
  const { states, latest } = await diagnose(owner, path, 'www.example.com');
  assert.deepEqual(states, ['init', 'dns-lookup', 'ping', 'traceroute', 'complete']);
  assert.equal(latest.traceroute.hopHistory.at(-1).ipAddress, latest.targetIpAddress);
  // An IP address needs no lookup, so the test goes from init straight to ping.
  assert.deepEqual((await diagnose(owner, path, '192.0.2.1')).states, ['init', 'ping', 'traceroute', 'complete']);

  // The lookup is undefined for an IP address. The replies are undefined if the name has no
  // address, since the record then has no ping. That differs from 0, where a ping was sent and
  // nothing came back.
  const targets: [address: string, result: string, lookup: string | undefined, replies: number | undefined][] = [
    ['www.example.com', 'good', 'success', 5],
    ['slow.example.com', 'fair', 'success', 5],
    ['very-slow.example.com', 'poor', 'success', 5],
    ['lossy.example.com', 'fair', 'success', 3],
    ['silent.example.com', 'poor', 'success', 0],
    ['192.0.2.1', 'poor', undefined, 0],
    ['nowhere.invalid', 'poor', 'no-such-domain', undefined],
    ['no-address.example.com', 'poor', 'no-mapped-ip', undefined],
    ['dns-timeout.example.com', 'poor', 'timeout', undefined],
    ['dns-unreachable.example.com', 'poor', 'server-unreachable', undefined],
  ];
  for (const [address, ...expected] of targets) {
    const { result, dnsLookup, ping } = (await diagnose(owner, path, address)).latest;
    assert.deepEqual([result, dnsLookup?.result, ping?.replyCount], expected, address);
  }

  const { id } = (await owner.send('POST', `${path}?action=start`, { address: '203.0.113.9' })).body;
  await owner.send('POST', `${path}?action=abort`, { testId: id });
  // Time passes after the abort to show that the test neither goes on nor gets a result.
  await owner.forward(60);
  const [aborted] = (await owner.get(path)).elements;
  assert.deepEqual([aborted.state, aborted.result], ['abort', undefined]);
});
