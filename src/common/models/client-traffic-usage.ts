import { DataSize } from './data-size';

export interface ClientTrafficUsageData {
  clientId: string;
  clientName: string;
  dataTransferredDuringLast24HoursInBytes?: number;
  clientCurrentlyActive?: boolean;
}

/** What one client has moved in the last 24 hours. */
export class ClientTrafficUsage {
  readonly clientId: string;
  readonly clientName: string;
  readonly dataTransferredDuringLast24HoursInBytes: DataSize;
  readonly clientCurrentlyActive: boolean;

  constructor(data: ClientTrafficUsageData) {
    this.clientId = data.clientId;
    this.clientName = data.clientName;
    this.dataTransferredDuringLast24HoursInBytes = new DataSize(data.dataTransferredDuringLast24HoursInBytes ?? 0);
    this.clientCurrentlyActive = !!data.clientCurrentlyActive;
  }
}
