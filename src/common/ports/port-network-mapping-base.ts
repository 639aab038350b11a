import { computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NetworkFormatterService } from '@common/networks/network-formatter-service';
import { type WiredNetwork } from '@common/networks/wired-network';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type PortNetworkMappingValue } from './port';

/** A network that a port can carry tagged. */
export interface TaggedNetworkItem {
  networkId: string;
  label: string;
  isSelected: boolean;
  isVoiceNetwork: boolean;
  isDisabled: boolean;
  /** Why it is as it is, as a translation key. */
  disabledReason?: string;
  showManagementNetworkWarning: boolean;
}

/**
 * The choice of the networks that a port carries: one untagged, any number tagged. Base of the control, which adds the
 * view. Networks that are switched off can't be chosen, and stay on the port while others are.
 */
export abstract class PortNetworkMappingBase {
  /** The choice of no untagged network. */
  static readonly NONE_SELECTED_VALUE = '';

  abstract readonly wiredNetworkList: Signal<readonly WiredNetwork[]>;
  abstract readonly isUplinkPort: Signal<boolean>;
  abstract readonly isGatewayDevice: Signal<boolean>;
  /** A voice device is connected, and gets its network tagged. */
  abstract readonly isVoiceSupported: Signal<boolean>;

  private readonly networkFormatterService = inject(NetworkFormatterService);
  private readonly translateService = inject(TranslateService);

  /** As the form wrote it: what could be chosen then can be chosen until it writes again. */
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

  /** The name of an untagged network that is switched off. */
  readonly inactiveUntaggedNetwork = computed(() => {
    const network = this.wiredNetworkList().find(({ id, active }) => !active && id === this.untaggedNetworkId());
    return network ? this.getLabel(network) : '';
  });

  /** Tells the form of a choice of the user. */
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
      // Without it, the cloud would no longer reach the device.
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
