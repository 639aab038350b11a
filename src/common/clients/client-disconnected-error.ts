import { sitePath } from '@common/session/site-path';

interface DisconnectedClient {
  readonly name?: string;
  readonly isWireless: boolean;
}

/** The client that a page shows has left the network. The app says so and returns to the site's clients. */
export class ClientDisconnectedError extends Error {
  readonly messageTokens: { clientName?: string };
  readonly redirectUrl: string;

  constructor(
    readonly inactiveClient: DisconnectedClient | undefined,
    siteId: string,
  ) {
    super('The client is no longer connected.');
    this.messageTokens = { clientName: inactiveClient?.name };
    this.redirectUrl = `${sitePath(siteId)}/tabs/clients/client-list`;
  }

  getMessageId(): string {
    return this.messageTokens.clientName
      ? 'global-common-errors.client-disconnected'
      : 'global-common-errors.client-disconnected-default';
  }

  getIconClass(): string {
    return this.inactiveClient?.isWireless === false ? 'kob-wire-no' : 'kob-radios-no';
  }
}
