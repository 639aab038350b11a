/*
 * Defines the two scopes of a bandwidth limit, each client by itself or the network as a whole.
 * Each has three translation keys, for a title, a short text and a description, and is tied to a
 * value of the cloud by its `apiId`.
 */
import { type ApiBandwidthLimitMode } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** What a network's bandwidth limit applies to. */
export class BandwidthLimitMode extends BaseEnum<MemberItem<ApiBandwidthLimitMode>> {
  static readonly members: BandwidthLimitMode[] = [];
  static readonly PER_CLIENT = this.addMember({
    apiId: 'perClient',
    title: 'bandwidth-limit-mode-enum.PER_CLIENT.title',
    str: 'bandwidth-limit-mode-enum.PER_CLIENT.str',
    description: 'bandwidth-limit-mode-enum.PER_CLIENT.description',
  });
  static readonly PER_NETWORK = this.addMember({
    apiId: 'perNetwork',
    title: 'bandwidth-limit-mode-enum.PER_NETWORK.title',
    str: 'bandwidth-limit-mode-enum.PER_NETWORK.str',
    description: 'bandwidth-limit-mode-enum.PER_NETWORK.description',
  });
}
