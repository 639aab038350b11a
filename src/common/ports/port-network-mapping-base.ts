import { computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';
import { type WiredNetwork } from '@common/networks/wired-network';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type PortNetworkMappingValue } from './port';

/** A row for a network that the port can carry with a tag. */
export interface TaggedNetworkItem {
  networkId: string;
  label: string;
  isSelected: boolean;
  isVoiceNetwork: boolean;
  isDisabled: boolean;
  /** Translation key of the reason why the user can't change the row. */
  disabledReason?: string;
  showManagementNetworkWarning: boolean;
}

/**
 * Base of the form control for the networks that a port carries: one without a tag, and any number with a tag. The user
 * can't choose networks that are switched off. If the port carries some, it keeps them.
 */
export abstract class PortNetworkMappingBase {
  /** Stands for "no network without a tag". */
  static readonly NONE_SELECTED_VALUE = '';

  abstract readonly wiredNetworkList: Signal<readonly WiredNetwork[]>;
  abstract readonly isUplinkPort: Signal<boolean>;
  abstract readonly isGatewayDevice: Signal<boolean>;
  /** Whether a phone is connected that needs the voice network with a tag. */
  abstract readonly isVoiceSupported: Signal<boolean>;

  private readonly networkFormatterService = inject(NetworkFormatterService);
  private readonly translateService = inject(TranslateService);

  /** The value that the form has set. It decides which networks the user can choose, until the form sets another. */
  private readonly initialPortNetworkMapping = signal<PortNetworkMappingValue>({ taggedNetworkIdList: [] });
  private readonly mapping = linkedSignal(() => this.initialPortNetworkMapping());

  private readonly wiredNetworkFilteredList = computed(() => this.wiredNetworkList().filter(({ active }) => active));

  readonly untaggedNetworkId = computed(
    () => this.mapping().untaggedNetworkId ?? PortNetworkMappingBase.NONE_SELECTED_VALUE,
  );
  readonly untaggedNetworkList = computed(() => [
    {
      id: PortNetworkMappingBase.NONE_SELECTED_VALUE,
      value: this.translateService.instant('port-network-mapping-component.none') as string,
    },
    ...this.wiredNetworkFilteredList()
      .filter((network) => !this.isForVoice(network, this.initialPortNetworkMapping()))
      .map((network) => ({ id: network.id, value: this.getLabel(network) })),
  ]);
  readonly taggedNetworkList = computed(() => this.getTaggedNetworks(this.mapping()));

  /** The name of the network without a tag if that network is switched off, else empty. */
  readonly inactiveUntaggedNetwork = computed(() => {
    const network = this.wiredNetworkList().find(({ id, active }) => !active && id === this.untaggedNetworkId());
    return network ? this.getLabel(network) : '';
  });

  /** Tells the form what the user has chosen. */
  protected abstract assignValueChange(value: PortNetworkMappingValue): void;

  writeValue(value: PortNetworkMappingValue | null): void {
    if (value) {
      this.initialPortNetworkMapping.set(value);
    }
  }

  onUntaggedNetworkChange(networkId: string): void {
    this.change({ ...this.mapping(), untaggedNetworkId: networkId || null });
  }

  onTaggedNetworkChange({ networkId }: TaggedNetworkItem, isSelected: boolean): void {
    const { untaggedNetworkId, taggedNetworkIdList } = this.mapping();
    const others = taggedNetworkIdList.filter((id) => id !== networkId);
    this.change({ untaggedNetworkId, taggedNetworkIdList: isSelected ? [...others, networkId] : others });
  }

  private change(mapping: PortNetworkMappingValue): void {
    const inactive = new Set(this.wiredNetworkList().flatMap(({ id, active }) => (active ? [] : id)));
    const value = {
      untaggedNetworkId: mapping.untaggedNetworkId,
      taggedNetworkIdList: [
        ...this.getTaggedNetworks(mapping).flatMap(({ networkId, isSelected }) => (isSelected ? networkId : [])),
        ...mapping.taggedNetworkIdList.filter((id) => inactive.has(id) && id !== mapping.untaggedNetworkId),
      ],
    };
    this.mapping.set(value);
    this.assignValueChange(value);
  }

  private getTaggedNetworks(mapping: PortNetworkMappingValue): TaggedNetworkItem[] {
    return this.wiredNetworkFilteredList().flatMap((network) => {
      const { id: networkId, isManagement, isVoiceNetwork } = network;
      if (!networkId) {
        return [];
      }
      const isUntagged = networkId === mapping.untaggedNetworkId;
      const isForVoice = this.isForVoice(network, mapping);
      // Without the management network, the cloud could no longer reach the device.
      const isForUplink = isManagement && this.isUplinkPort() && !isUntagged;
      const isForGateway = isManagement && this.isGatewayDevice() && !isUntagged;
      const reasons = [
        isUntagged && 'port-network-mapping-component.text-untagged',
        isForVoice && 'port-network-mapping-component.text-voice',
        isForGateway && !isForUplink && 'network-overview.text-default-network',
      ];
      return {
        networkId,
        label: this.getLabel(network),
        isSelected: !isUntagged && (isForVoice || isForUplink || mapping.taggedNetworkIdList.includes(networkId)),
        isVoiceNetwork,
        isDisabled: isUntagged || isForVoice || isForUplink || isForGateway,
        disabledReason: reasons.find(isTruthy),
        showManagementNetworkWarning: isForUplink,
      };
    });
  }

  private isForVoice({ id, isVoiceNetwork }: WiredNetwork, mapping: PortNetworkMappingValue): boolean {
    return isVoiceNetwork && this.isVoiceSupported() && id !== mapping.untaggedNetworkId;
  }

  private getLabel(network: WiredNetwork): string {
    return this.networkFormatterService.getFormattedWiredNetworkName(network);
  }
}
