import { clearable, flag, nullable, number, optional, record, text } from '../../body.ts';

const server = record({
  serverHost: text,
  sharedSecret: text,
  timeout: number,
  retryCount: number,
  authPort: number,
  accountingPort: number,
});

/** Authentication servers, which networks, ports and the guest portal name in the same way. */
export const radiusMembers = {
  isRadiusAccountingEnabled: optional(flag),
  radiusServerPrimary: clearable(server),
  isSecondaryRadiusServerEnabled: optional(flag),
  radiusServerSecondary: clearable(server),
  radiusNasIdentifier: clearable(text),
  radiusNasIpSettings: optional(record({ useNasIpAddress: flag, nasIpAddress: nullable(text) })),
};
