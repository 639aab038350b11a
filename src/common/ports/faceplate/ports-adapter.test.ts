/*
 * Checks how the adapter lays out the ports of several device models. Each table row names a model
 * and the groups expected for it. A helper shortens a group to its first column and last port, so
 * a wrong number of rows, a wrong size or a wrong starting index gives a different string.
 */
import { describe, expect, it } from 'vitest';
import { DeviceModel } from '@common/devices/device-model';
import { PortsAdapter, type PortsGroup } from './ports-adapter';

/** Such as "0,1…11": the ports of the first column, then the last port. */
const describeGroup = (group?: PortsGroup) => {
  // Without a group, the empty list keeps this line from failing, and the `&&` below returns
  // `undefined`, as the table has it.
  const columns = (group?.columns ?? []).map(({ rowPositions }) => rowPositions.map(({ portIndex }) => portIndex));
  return group && `${columns[0]}…${columns.at(-1)?.at(-1)}`;
};

describe('PortsAdapter', () => {
  it.each([
    // model, copper ports, 10 Gbps ports, SFP slots, dots in a vent, slots at the bottom, vents between slots
    ['TRESSIK', ['0…0'], undefined, undefined, 0, false, true],
    ['OSSALIN', ['0…0', '1…4'], undefined, undefined, 0, false, true],
    ['CALVEX_8G_2SFP', ['0…3', '4…7'], undefined, '8…9', 4, false, true],
    ['BRANTEL_24G_2SFP', ['0,1…11', '12,13…23'], undefined, '24…25', 5, true, true],
    ['BRANTEL_48G_4SFP', ['0,1…11', '12,13…23', '24,25…35', '36,37…47'], undefined, '48,49…51', 9, false, false],
    ['DORNAK_12XGT_4SFP', ['0…3', '4…7', '8…11'], undefined, '12…15', 4, false, true],
    ['DORNAK_24G_2XGT_2SFP', ['0,1…11', '12,13…23'], '24,25…25', '26,27…27', 9, false, true],
    ['of next year', [], undefined, undefined, 0, false, true],
  ])('places the ports of %s as on the device', (model, copper, xgt, sfp, bullets, isAtBottom, hasSeparator) => {
    const adapter = new PortsAdapter(DeviceModel.fromApiId(model));
    // Indexes run on between groups: BRANTEL_24G_2SFP has copper ports 0 to 23, so its SFP slots
    // begin at 24.
    expect(adapter.ethernetPortsGroups.map(describeGroup)).toEqual(copper);
    expect([describeGroup(adapter.xgtPortsGroup), describeGroup(adapter.sfpPortsGroup)]).toEqual([xgt, sfp]);
    expect(adapter.sfpBulletsCount).toBe(bullets);
    expect(adapter.showSfpPortsOnBottom).toBe(isAtBottom);
    expect(adapter.showSfpPortColumnSeparator).toBe(hasSeparator);
  });
});
