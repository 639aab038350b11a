/*
 * Checks the texts that the formatters build for stack members, alerts and wired networks. The
 * services are real, apart from the HTTP backend, the translations and, in the last test, the
 * site's capabilities. Before each test the same table of texts goes to translateForTests and to
 * the injected TranslateService. The stack test also has to select a site and answer one request
 * before any names can appear.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, describe, expect, it } from 'vitest';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { type DeviceStackData } from './device-stack';
import { PortFactoryService } from '@common/ports/port-factory-service';
import { Site } from '@common/sites/site';
import { type WiredNetwork } from '@common/networks/wired-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { DeviceModel } from './device-model';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { InventoryFormatterService } from './inventory-formatter-service';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';

const texts: Record<string, string> = {
  'device-stack-role-enum.CONDUCTOR.str': 'Conductor',
  'device-stack-role-enum.BACKUP.str': 'Backup',
  'alert-type-enum.STACK_MEMBER_DOWN.str': '{{stackName}}: {{device}} ({{deviceRole}}) is offline',
  'alert.raised.before': 'Raised',
  'alert.raised.after': '',
  'device-details.ethernet-ports.selected-network-vlan-only': 'VLAN {{vlanId}}',
  'device-details.ethernet-ports.selected-network-vlan': '(VLAN {{vlanId}}) {{networkName}}',
  'networks-list.label-management': 'management',
  'networks-list.title-voice-network': 'voice network',
};

beforeEach(() => {
  translateForTests(texts);
  // A key that is missing from `texts` comes back unchanged, so a forgotten entry shows up as the
  // bare key in a failed comparison.
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: TranslateService, useValue: { instant: (key: string) => texts[key] ?? key } },
    ],
  });
});

it('names the members of stacks', () => {
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 'home', name: 'Home', timezoneIana: 'Europe/Paris' }));
  const formatter = TestBed.inject(InventoryFormatterService);
  // Nothing has been read yet, so the signal holds no container and the text is empty instead of
  // an error.
  expect(formatter.getMemberRoleName('a')).toBe('');

  const subscription = formatter.initSiteSubscription().subscribe();
  // Member `a` is named like its serial number and `b` has a name of its own, so both forms of a
  // name are covered.
  const stack: DeviceStackData = {
    id: 's',
    name: 'Office',
    deviceStackMembers: [
      { deviceId: 'a', deviceStackRole: 'conductor', device: { id: 'a', serialNumber: 'CN1', name: 'CN1' } },
      { deviceId: 'b', deviceStackRole: 'backup', device: { id: 'b', serialNumber: 'CN2', name: 'Cellar' } },
    ],
  };
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/deviceStacks'))
    .flush({ elements: [stack] });
  // Ends the periodic reading. The container stays in the signal, so the names below are still
  // found.
  subscription.unsubscribe();

  expect(formatter.getMemberRoleName('a')).toBe('Conductor, (CN1)');
  expect(formatter.getMemberStackRoleName('b')).toBe('Office, Backup, Cellar');
  expect(formatter.getMemberRoleStack('b')).toBe('Backup, Office');
  // Device `b` is in the stack, so its stack text wins over the name Attic from the port.
  // `elsewhere` is in no stack, its text is empty, and the port's own name steps in.
  const nameBehind = (directlyConnectedDeviceId: string) =>
    formatter.getFormattedNameInPort(
      PortFactoryService.createPort(
        { portNumber: 1, directlyConnectedDeviceId, directlyConnectedDeviceName: 'Attic' },
        DeviceModel.UNKNOWN,
        false,
      ),
    );
  expect([nameBehind('b'), nameBehind('elsewhere')]).toEqual(['Office, Backup, Cellar', 'Attic']);
});

describe('AlertFormatterService', () => {
  // The name serves as the id too, so devices with different names count as different devices.
  const device = (deviceName: string, raisedTime = 1) => ({
    deviceId: deviceName,
    deviceName,
    deviceStackRole: 'backup' as const,
    raisedTime,
  });
  // `data` is spread last, so that a test can replace a default or add a field such as
  // `clearedTime`.
  const alert = (data: Partial<AlertData>, ...devices: ReturnType<typeof device>[]) =>
    new Alert({
      id: 'a',
      type: 'stackMemberDown',
      severity: 'major',
      raisedTime: 1,
      alertTypeProperties: { stackName: 'Office', devices },
      ...data,
    });

  it('fills the names of devices and clients into the texts of alerts', () => {
    const formatter = TestBed.inject(AlertFormatterService);
    expect(formatter.getTitle(alert({}, device('Cellar')))).toBe('Office: Cellar (Backup) is offline');
    // Without devices the name and the role are filled with nothing, which leaves two spaces and
    // empty parentheses.
    expect(formatter.getTitle(alert({}))).toBe('Office:  () is offline');
    expect(formatter.getTitle(undefined)).toBe('');
  });

  it('lists the time of an alert for each device of a stack', () => {
    const formatter = TestBed.inject(AlertFormatterService);
    const beginningsOf = (about: Alert) => formatter.getRaisedTimeRows(about).map(({ before }) => before);
    expect(beginningsOf(alert({}, device('Cellar'), device('Attic')))).toEqual([
      'Backup, Cellar raised',
      'Backup, Attic raised',
    ]);
    // A single device needs no telling apart, so the row begins with the plain text, without role
    // and name.
    expect(beginningsOf(alert({}, device('Cellar')))).toEqual(['Raised']);
    expect(beginningsOf(alert({ clearedTime: 2 }, device('Cellar')))).toEqual([]);
  });
});

it('names wired networks as the site shows them', () => {
  const site = { shouldShowWiredNetworks: true };
  // Has to come before the first `inject`, because TestBed refuses overrides once its injector
  // exists.
  TestBed.overrideProvider(CapabilitiesService, { useValue: site });
  const formatter = TestBed.inject(NetworkFormatterService);
  const network = (isManagement: boolean, isVoiceNetwork: boolean) =>
    ({ wiredNetworkName: 'Office', vlanId: 20, isManagement, isVoiceNetwork }) as WiredNetwork;

  // Management goes before the rest: neither the VLAN number nor the voice suffix appears, though
  // both would apply.
  expect(formatter.getFormattedWiredNetworkName(network(true, true))).toBe('(management) Office');
  expect(formatter.getFormattedWiredNetworkName(network(false, false))).toBe('(VLAN 20) Office');
  expect(formatter.getFormattedWiredNetworkName(network(false, true))).toBe('(VLAN 20) Office (voice network)');
  expect(formatter.getFormattedWiredNetworkName(network(false, true), false)).toBe('(VLAN 20) Office');
  // The formatter was given this very object, so the change counts from its next call on.
  site.shouldShowWiredNetworks = false;
  expect(formatter.getFormattedWiredNetworkName(network(true, false))).toBe('VLAN 20');
});
