/*
 * Tests how the form control for a port's networks builds its rows and what it reports to the
 * form. A small subclass replaces the inputs with writable signals and records the reported
 * values. Each test opens a control with a starting value and a kind of place, acts as the user
 * would, and compares rows, choices and reports.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';
import { WiredNetwork, type WiredNetworkData } from '@common/networks/wired-network';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, describe, expect, it } from 'vitest';
import { type PortNetworkMappingValue } from './port';
import { PortNetworkMappingBase } from './port-network-mapping-base';

/**
 * The id serves as the name too. The cast allows leaving out members that these tests don't need.
 */
const network = (id: string, data: Partial<WiredNetworkData> = {}) =>
  new WiredNetwork({ id, wiredNetworkName: id, isEnabled: true, ...data } as WiredNetworkData);

/**
 * One network for each case: management, plain, voice and switched off. The order matters, because
 * the expected rows and reported ids follow it.
 */
const networks = [
  network('office', { isManagement: true }),
  network('tills'),
  network('phones', { isVoiceNetwork: true }),
  network('off', { isEnabled: false }),
];

class ControlForTests extends PortNetworkMappingBase {
  readonly wiredNetworkList = signal(networks);
  readonly isUplinkPort = signal(false);
  readonly isGatewayDevice = signal(false);
  readonly isVoiceSupported = signal(false);
  readonly reported: PortNetworkMappingValue[] = [];

  /**
   * Keeps the values in order, so a test can check each step and also that nothing was reported.
   */
  protected assignValueChange(value: PortNetworkMappingValue): void {
    this.reported.push(value);
  }

  /** The rows as the user sees them: "*" is ticked, "!" can't be changed. */
  get rows(): string[] {
    return this.taggedNetworkList().map(
      ({ label, isSelected, isDisabled }) => label + (isSelected ? '*' : '') + (isDisabled ? '!' : ''),
    );
  }

  get choices(): unknown[] {
    return this.untaggedNetworkList().map(({ id }) => id);
  }

  /**
   * Works on the current row, as a click would. The id must belong to a row, so this can't be used
   * for "off", which has none.
   */
  tick(id: string, isSelected = true): void {
    this.onTaggedNetworkChange(
      this.taggedNetworkList().find(({ networkId }) => networkId === id)!,
      isSelected,
    );
  }
}

describe('the networks of a port', () => {
  // The stubs give back the key or the id, so the expected values don't depend on translations or
  // name formats.
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        { provide: NetworkFormatterService, useValue: { getFormattedWiredNetworkName: ({ id }: WiredNetwork) => id } },
      ],
    });
  });

  const open = (
    untaggedNetworkId: string | null,
    taggedNetworkIdList: string[],
    place: 'port' | 'phone' | 'uplink',
  ) => {
    // The base class calls `inject` in its field initializers, which fails outside an injection
    // context.
    const control = TestBed.runInInjectionContext(() => new ControlForTests());
    control.isVoiceSupported.set(place === 'phone');
    control.isUplinkPort.set(place === 'uplink');
    control.writeValue({ untaggedNetworkId, taggedNetworkIdList });
    return control;
  };

  it('keep those that are switched off; the untagged one is not tagged too', () => {
    const control = open('office', ['off', 'tills'], 'port');
    // "office" is locked because it is the untagged network. "off" has no row although the port
    // carries it.
    expect(control.rows).toEqual(['office!', 'tills*', 'phones']);
    expect(control.choices).toEqual(['', 'office', 'tills', 'phones']);
    // Setting the value from the form must not be reported back as a change by the user.
    expect(control.reported).toEqual([]);

    control.tick('phones');
    control.onUntaggedNetworkChange('tills');
    control.onUntaggedNetworkChange('');
    control.tick('phones', false);
    // "off" stays in each report, after the visible networks. Once "tills" becomes the untagged
    // network it leaves the tagged list, and it doesn't come back when the untagged network is
    // removed.
    expect(control.reported).toEqual([
      { untaggedNetworkId: 'office', taggedNetworkIdList: ['tills', 'phones', 'off'] },
      { untaggedNetworkId: 'tills', taggedNetworkIdList: ['phones', 'off'] },
      { untaggedNetworkId: null, taggedNetworkIdList: ['phones', 'off'] },
      { untaggedNetworkId: null, taggedNetworkIdList: ['off'] },
    ]);
  });

  it('reach a telephone, whichever network is the untagged one', () => {
    // The phone needs "phones" with a tag, so the row is ticked and locked although the value has
    // no tagged networks.
    expect(open('tills', [], 'phone').rows).toEqual(['office', 'tills!', 'phones*!']);
    const control = open('phones', [], 'phone');
    expect(control.rows).toEqual(['office', 'tills', 'phones!']);
    control.onUntaggedNetworkChange('tills');
    // As soon as "phones" is no longer the untagged network, it is added with a tag, without a
    // click on its row.
    expect(control.reported).toEqual([{ untaggedNetworkId: 'tills', taggedNetworkIdList: ['phones'] }]);
    // The choices depend on the value that the form set, so the user can still go back to
    // "phones".
    expect(control.choices).toContain('phones');
  });

  it('include on an uplink the one that the device is managed by', () => {
    const control = open('tills', [], 'uplink');
    // "office" is the management network, so an uplink has to carry it: with a tag here, and
    // without one after the change below.
    expect(control.rows).toEqual(['office*!', 'tills!', 'phones']);
    control.onUntaggedNetworkChange('office');
    expect(control.rows).toEqual(['office!', 'tills', 'phones']);
  });
});
