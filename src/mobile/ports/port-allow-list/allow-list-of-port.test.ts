/*
 * Tests that the signal from allowListOfPort keeps a written list visible while the cloud still
 * has the old one, and that it cannot overwrite the list of another port. The helper openDevice
 * prepares one cloud record and returns a function that opens a port of that device. The tests
 * never change the record themselves, so it stands for a cloud that lags behind.
 */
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

const listOf = (...clients: string[]) => ({
  id: 'list',
  allowedClients: clients.map((macAddress) => ({ macAddress })),
});

function openDevice(allowListByPortNumber: Record<number, object>) {
  const cloud = openSiteWithServicesForTests();
  cloud.records['sites/s/deviceDetails/switch'] = { id: 'switch', allowListByPortNumber };
  // One child injector serves all ports opened in a test, so they share a single
  // PortAllowListService as the pages do.
  const injector = createEnvironmentInjector([PortAllowListService], TestBed.inject(EnvironmentInjector));
  // The order matters: allowListOfPort reads the port and the device details as soon as it is
  // called and expects both to be there.
  return async (portNumber: number) => {
    // The service tells ports apart by defaultName, so each number needs its own name.
    const port = { portNumber, defaultName: `Port ${portNumber}` } as EthernetPort;
    TestBed.inject(PortManagementService).setPort(port);
    const details = await firstValueFrom(TestBed.inject(DeviceDetailsDataSource).getOnceByDeviceId('switch'));
    injector.get(PortAllowListService).setData(details, port);
    return runInInjectionContext(injector, allowListOfPort);
  };
}

const clientsOf = ({ allowedClients }: AllowList) => allowedClients.map(({ macAddress }) => macAddress.getValue());

it('has no client again that was just removed, although the cloud still shows it', async () => {
  const openPort = openDevice({ 3: listOf('a', 'b') });
  // The second opening reads the details again. The record still has a and b, but the written
  // change is laid over it, which leaves b.
  (await openPort(3)).set(new AllowList(listOf('b')));
  expect(clientsOf((await openPort(3))())).toEqual(['b']);
});

it('is not replaced by the list of another port, whose new clients the cloud has confirmed late', async () => {
  const openPort = openDevice({ 3: listOf('a'), 4: listOf('c') });
  const before = await openPort(3);
  const opened = await openPort(4);
  // The service now holds port 4, so the signal made for port 3 must ignore this call.
  before.set(new AllowList(listOf('a', 'b')));
  expect(clientsOf(opened())).toEqual(['c']);
});
