/*
 * Checks which rows the component shows for a device, a stack and a wired client. Each case gives
 * the raw data of one node, which passes through `SiteGraphTopology` as in the app, so the
 * conversion of values such as `active` is covered as well. `rowsOf` renders the node and returns
 * the texts of its rows, translated with a small table.
 */
import { TestBed } from '@angular/core/testing';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { SiteGraphTopology, type SiteGraphTopologyData } from '@common/monitoring/site-graph-topology';
import { type DeviceData } from '@common/devices/device';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { SiteTopologyNodeDetailComponent } from './site-topology-node-detail-component';

/**
 * A key that isn't listed here translates to an empty string. That is why the expected rows
 * contain no model. The entries with `=0`, `=1` and `other` are plural forms.
 */
const texts: Record<string, unknown> = {
  'device-operational-state-enum.ACTIVE.str': 'Active',
  'device-operational-state-enum.DOWN.str': 'Offline',
  'device-stack-role-enum.CONDUCTOR.str': 'Conductor',
  'device-stack-role-enum.BACKUP.str': 'Backup',
  'topology-node-problem-enum.LOOP_DETECTED.str': 'Loop detected',
  'topology-node-problem-enum.LINK_FLAPPING.str': 'Link flapping',
  'devices-topology.detail-devices': { '=1': 'device', other: 'devices' },
  'devices-topology.detail-connected-clients': { '=0': 'No clients', other: '{{clientCount}} clients' },
};

/**
 * The id is left out because `rowsOf` adds the same one to every node.
 */
type NodeData = Omit<NonNullable<SiteGraphTopologyData['nodes']>[number], 'id'>;

beforeEach(() => {
  translateForTests();
  // The formatter returns the same text for any device, so only its use is tested, not its format.
  TestBed.configureTestingModule({
    providers: [
      { provide: InventoryFormatterService, useValue: { getMemberRoleStack: () => 'Conductor, Cellar' } },
      {
        provide: TranslateService,
        useValue: { instant: (key: string) => texts[key] ?? '', get: (key: string) => of(texts[key]) },
      },
    ],
  });
});

async function rowsOf(data: NodeData, explodeStack = false): Promise<string[]> {
  const fixture = TestBed.createComponent(SiteTopologyNodeDetailComponent);
  fixture.componentRef.setInput('node', new SiteGraphTopology({ nodes: [{ id: 'n', ...data }] }).nodes[0]);
  fixture.componentRef.setInput('explodeStack', explodeStack);
  await fixture.whenStable();
  const rows = (fixture.nativeElement as HTMLElement).querySelectorAll('.detail-row');
  // `trim` also removes non-breaking spaces. The separator rows therefore become empty and are
  // filtered out, as is the row of a model without texts.
  return [...rows].map((row) => row.textContent.trim()).filter(Boolean);
}

/**
 * The other devices are variations of this one. Without a number of clients it counts as having
 * none.
 */
const lobby: DeviceData = { id: 'd', name: 'Lobby', serialNumber: 'CN1', operationalState: 'active' };
/**
 * A switch that belongs to a stack. It serves both as a member in the list of its stack and as a
 * node of its own.
 */
const conductor: DeviceData = {
  ...lobby,
  capabilities: { switching: true },
  deviceStackId: 's',
  deviceStackRole: 'conductor',
};

// The rows must match in number and order. A serial number that equals the name isn't repeated,
// and an offline device has no row for its clients. Likewise, a client without a name has its
// address as the title, in upper case, and not a second time below.
it.each<[string, NodeData, string[]]>([
  ['a device', { device: { ...lobby, groupedWiredClientsCount: 3 } }, ['Lobby', 'Active', 'CN1', '3 clients']],
  ['one without a name of its own', { device: { ...lobby, name: 'CN1' } }, ['CN1', 'Active', 'No clients']],
  ['one that is offline', { device: { ...lobby, operationalState: 'down' } }, ['Lobby', 'Offline', 'CN1']],
  [
    'one with problems',
    {
      device: {
        ...lobby,
        ethernetPorts: [{ portNumber: 1, isLoopDetected: true, isLinkFlappingDetected: true } as never],
      },
    },
    ['Lobby', 'Active', 'CN1', 'Link flapping, Loop detected', 'No clients'],
  ],
  [
    'a stack with its switches',
    {
      deviceStack: {
        id: 's',
        name: 'Cellar',
        deviceStackMembers: [{ deviceId: 'd', deviceStackRole: 'conductor', device: conductor }],
      },
    },
    ['Cellar', '1 device', 'Conductor', 'Lobby', 'Active', 'CN1', 'No clients'],
  ],
  [
    'a client without a name',
    { wiredClient: { id: 'c', macAddress: '02:00:00:00:00:0a', ipAddress: '10.0.0.5' } },
    ['02:00:00:00:00:0A', '10.0.0.5'],
  ],
])('describes %s', async (_, data, rows) => {
  expect(await rowsOf(data)).toEqual(rows);
});

it('names the stack of a switch that stands by itself', async () => {
  // Only the first two rows matter here: the role with the stack, then the name of the switch.
  // Within its stack, the same switch has just "Conductor" as its title.
  expect((await rowsOf({ device: conductor }, true)).slice(0, 2)).toEqual(['Conductor, Cellar', 'Lobby']);
});
