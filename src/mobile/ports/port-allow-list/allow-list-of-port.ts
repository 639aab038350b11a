import { inject, linkedSignal, type WritableSignal } from '@angular/core';
import { DeviceDetailsDataSource } from '@common/devices/device-details-data-source';
import { type AllowList } from '@common/networks/allow-list';
import { TrunkPort } from '@common/ports/trunk-port';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { PortAllowListService } from './port-allow-list-service';

/**
 * The allow list of the open port or link aggregation. Setting the signal takes over a new record of the list, unless the
 * user has opened another port since.
 */
export function allowListOfPort(): WritableSignal<AllowList> {
  const { openChanges } = inject(DeviceDetailsDataSource);
  const portAllowListService = inject(PortAllowListService);
  const port = inject(PortManagementService).getPort()!;
  const siteId = inject(SITE_ID);
  const deviceId = portAllowListService.deviceDetails()!.id;
  const allowList = linkedSignal(() => portAllowListService.allowList()!);

  const toDetails = ({ allowedClients }: AllowList) => {
    const clients = { allowedClients: allowedClients.map((client) => client.toRecord()) };
    return port instanceof TrunkPort
      ? { allowListByTrunkNumber: { [port.trunkNumber]: clients } }
      : { allowListByPortNumber: { [port.portNumber]: clients } };
  };
  const set = (answer: AllowList) => {
    if (!portAllowListService.hasListOf(deviceId, port)) {
      return;
    }
    const [before, after] = [allowList(), answer].map(toDetails);
    // If the list is opened again soon, the cloud may still have the old clients.
    openChanges.showWritten({ siteId, id: deviceId, before, after });
    portAllowListService.allowList.set(answer);
  };
  return Object.assign(allowList, { set });
}
