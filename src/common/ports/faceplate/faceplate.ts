import { type Device } from '@common/devices/device';
import { DeviceModel } from '@common/devices/device-model';
import { type EthernetPort } from '../ethernet-port';
import { type PortTile, type PortTileOptions } from './port-tile';
import { PortsAdapter, type PortsGroup } from './ports-adapter';

/** Ports that are close together on the device. */
export interface TileGroup {
  /** The columns from left to right, each with its ports from top to bottom. */
  columns: PortTile[][];
  /** The name that is printed on access points and gateways. It isn't translated. */
  name?: 'WAN' | 'LAN';
  /** The number of dots in the vents that are drawn before and after the SFP slots. */
  bulletsCount?: number;
  hasColumnSeparator?: boolean;
  /** Whether the ports form a single row, next to the lower row of the other ports. */
  isAtBottom?: boolean;
}

type CreateTile = (port: EthernetPort, place?: Pick<PortTileOptions, 'isSfpPort' | 'labelAtBottom'>) => PortTile;

/** The ports of a switch, arranged as on the device. */
export function placeSwitchPorts({ ethernetPorts, model }: Device, createTile: CreateTile): TileGroup[] {
  const adapter = new PortsAdapter(model);
  const fill = ({ columns }: PortsGroup, isSfpPort = false): TileGroup => ({
    columns: columns.map(({ rowPositions }) =>
      rowPositions.flatMap(({ portIndex }, row) => {
        const labelAtBottom = row % 2 === 1 || (isSfpPort && adapter.showSfpPortsOnBottom);
        // The device may have fewer ports than its model.
        return ethernetPorts[portIndex] ? createTile(ethernetPorts[portIndex], { isSfpPort, labelAtBottom }) : [];
      }),
    ),
  });
  const { ethernetPortsGroups, xgtPortsGroup, sfpPortsGroup } = adapter;
  const groups = [...ethernetPortsGroups, ...(xgtPortsGroup ? [xgtPortsGroup] : [])].map((group) => fill(group));
  return sfpPortsGroup
    ? [
        ...groups,
        {
          ...fill(sfpPortsGroup, true),
          bulletsCount: adapter.sfpBulletsCount,
          hasColumnSeparator: adapter.showSfpPortColumnSeparator,
          isAtBottom: adapter.showSfpPortsOnBottom,
        },
      ]
    : groups;
}

/** The ports of an access point or a gateway, all in one row. */
export function placeWanAndLanPorts({ lanPorts, model, wanPort }: Device, createTile: CreateTile): TileGroup[] {
  const toColumns = (ports: EthernetPort[]) => ports.map((port) => [createTile(port)]);
  const firstGap = model === DeviceModel.OSSALIN && !wanPort ? 1 : lanPorts.length;
  return [
    { name: 'WAN' as const, columns: toColumns(wanPort ? [wanPort] : []) },
    { name: 'LAN' as const, columns: toColumns(lanPorts.slice(0, firstGap)) },
    { columns: toColumns(lanPorts.slice(firstGap)) },
  ];
}
