/*
 * Checks that a late answer to a lock request does not replace the list of a port opened in the
 * meantime. The page is created for port 3, the lock is sent, and the shared service is switched
 * to port 4 before the answer is handled.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Device } from '@common/devices/device';
import { DeviceDetails } from '@common/devices/device-details';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { expect, it, vi } from 'vitest';
import { PortAllowListPage } from './port-allow-list-page';
import { PortAllowListService } from './port-allow-list-service';

it('leaves the list of another port alone if that was opened before the cloud has confirmed the lock', async () => {
  // The service compares ports by their default name, so the text must contain the port number to
  // keep ports 3 and 4 distinct.
  translateForTests({ 'device-details.ethernet-ports.default-name': 'Port {{portNb}}' });
  TestBed.configureTestingModule({ providers: [PortAllowListService, provideRouter([])] });
  const cloud = openSiteWithServicesForTests();
  const data = { id: 'switch', allowListByPortNumber: { 3: { id: 'list 3' }, 4: { id: 'list 4' } } };
  cloud.records['sites/s/deviceDetails/switch'] = data;
  const device = new Device({
    id: 'switch',
    serialNumber: 'CN1',
    capabilities: { switching: true },
    ethernetPorts: [{ portNumber: 3 }, { portNumber: 4 }],
  });
  // The page reads the device and the port while it is constructed, so both must be set before.
  TestBed.inject(InventoryService).setSelectedDevice(device);
  const service = TestBed.inject(PortAllowListService);
  const [port, other] = device.ethernetPorts;

  TestBed.inject(PortManagementService).setPort(port);
  service.setData(new DeviceDetails(data), port);
  const page = TestBed.runInInjectionContext(() => new PortAllowListPage());
  page['isLockWanted'].set(true);
  page['applyChanges']();
  service.setData(new DeviceDetails(data), other);
  // The pending flag is cleared in finalize, which runs after the answer was handled. Checking the
  // list earlier could pass without testing anything.
  await vi.waitFor(() => expect(page['isPendingChange']()).toBe(false));
  expect(service.allowList()?.id).toBe('list 4');
});
