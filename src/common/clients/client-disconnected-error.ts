import { sitePath } from '@common/session/site-path';

interface DisconnectedClient {
  readonly name?: string;
  readonly isWireless: boolean;
}

/** The client on the page is no longer connected. The app says so, and goes back to the clients of the site. */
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
