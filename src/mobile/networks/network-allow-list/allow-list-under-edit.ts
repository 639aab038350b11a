import { inject, linkedSignal, type WritableSignal } from '@angular/core';
import { type AllowList } from '@common/networks/allow-list';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';

/** The allow list of the wireless network in the editor. Setting the signal changes the network. */
export function allowListUnderEdit(): WritableSignal<AllowList> {
  const wirelessNetworkService = inject(WirelessNetworkService);
  const allowList = linkedSignal<WirelessNetwork, AllowList>({
    source: () => wirelessNetworkService.network,
    computation: (network, previous) => {
      // While a page about the list is being closed, a notification may already have opened another network. Its list
      // is ignored.
      const isOther = previous && network.allowList?.id !== previous.value.id;
      return isOther ? previous.value : network.allowList!;
    },
  });
  return Object.assign(allowList, { set: (answer: AllowList) => wirelessNetworkService.takeAllowList(answer) });
}

export const allowListPathOf = ({ overviewPath }: WirelessNetworkService): string =>
  `${overviewPath}/wireless-network-access-control/network-allowed-client-list`;
