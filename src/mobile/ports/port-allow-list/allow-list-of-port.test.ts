import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceDetailsDataSource } from '@common/devices/device-details-data-source';
import { AllowList } from '@common/networks/allow-list';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { firstValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { allowListOfPort } from './allow-list-of-port';
import { PortAllowListService } from './port-allow-list-service';

it('has no client again that was just removed, although the cloud still shows it', async () => {
  const listOf = (...clients: string[]) => ({
    id: 'list',
    allowedClients: clients.map((macAddress) => ({ macAddress })),
  });
  const cloud = openSiteWithServicesForTests();
  cloud.records['sites/s/deviceDetails/switch'] = { id: 'switch', allowListByPortNumber: { 3: listOf('a', 'b') } };
  const port = { portNumber: 3 } as EthernetPort;
  TestBed.inject(PortManagementService).setPort(port);
  const injector = createEnvironmentInjector([PortAllowListService], TestBed.inject(EnvironmentInjector));
  const openPort = async () => {
    const details = await firstValueFrom(TestBed.inject(DeviceDetailsDataSource).getOnceByDeviceId('switch'));
    injector.get(PortAllowListService).setData(details, port);
    return runInInjectionContext(injector, allowListOfPort);
  };
  (await openPort()).set(new AllowList(listOf('b')));
  const reopened = await openPort();
  expect(reopened().allowedClients.map(({ macAddress }) => macAddress.getValue())).toEqual(['b']);
});
