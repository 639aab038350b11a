/*
 * Checks the members of `DeviceModel`: how IDs are resolved to them, and whether the port layout
 * of each agrees with its port count.
 */
import { describe, expect, it } from 'vitest';
import { DeviceModel } from './device-model';

describe('DeviceModel', () => {
  it('reads the models of the cloud, and any other as unknown', () => {
    expect(DeviceModel.fromApiId('orlemo')).toBe(DeviceModel.ORLEMO);
    expect(['pellux', 'elvaro', undefined].map((model) => DeviceModel.fromApiId(model))).toEqual(
      Array(3).fill(DeviceModel.UNKNOWN),
    );
    expect(DeviceModel.members.map((model) => DeviceModel.fromId(model.getId()))).toEqual(DeviceModel.members);
  });

  it('draws as many ports as the model has, with a label for each or for none', () => {
    for (const model of DeviceModel.members) {
      const { ethernetPortsGroupTemplates, labels } = model.getMemberItem();
      // Each group is a grid, so 2 rows of 4 columns add 8 ports to the sum.
      const drawn = ethernetPortsGroupTemplates.reduce((sum, { rows, columns }) => sum + rows * columns, 0);
      expect(drawn, model.getId()).toBe(model.ethernetPortsCount);
      // Labels may be missing altogether, but a partial list fails.
      expect([undefined, model.ethernetPortsCount], model.getId()).toContain(labels?.length);
    }
  });
});
