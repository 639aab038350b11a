import { clearable, flag, nullable, number, optional, record, text } from '../../body.ts';

const server = record({
  serverHost: text,
  sharedSecret: text,
  timeout: number,
  retryCount: number,
  authPort: number,
  accountingPort: number,
});

/** The members for RADIUS servers. Networks, ports and the guest portal have the same ones. */
export const radiusMembers = {
  isRadiusAccountingEnabled: optional(flag),
  radiusServerPrimary: clearable(server),
  isSecondaryRadiusServerEnabled: optional(flag),
  radiusServerSecondary: clearable(server),
  radiusNasIdentifier: clearable(text),
  radiusNasIpSettings: optional(record({ useNasIpAddress: flag, nasIpAddress: nullable(text) })),
};
