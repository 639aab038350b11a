/*
 * Turns a raw usage record into a model that can be sorted by traffic. The constructor fills in
 * what the record leaves out, so the comparison can rely on a number being there.
 */
import { type ApiApplicationCategory } from '@common/vocabulary/api-enums';
import { ApplicationCategory } from './application-category';
import { DataSize } from '@common/vocabulary/data-size';

export interface ClientTrafficUsageData {
  clientId: string;
  clientName: string;
  dataTransferredDuringLast24HoursInBytes?: number;
  clientCurrentlyActive?: boolean;
  applicationCategory?: ApiApplicationCategory;
}

/** The traffic of one client in the last 24 hours. */
export class ClientTrafficUsage {
  readonly clientId: string;
  readonly clientName: string;
  readonly dataTransferredDuringLast24HoursInBytes: DataSize;
  readonly clientCurrentlyActive: boolean;
  readonly applicationCategory?: ApplicationCategory;

  constructor(data: ClientTrafficUsageData) {
    this.clientId = data.clientId;
    this.clientName = data.clientName;
    // A missing count becomes 0 bytes, which sorts such a client among those with the least
    // traffic.
    this.dataTransferredDuringLast24HoursInBytes = new DataSize(data.dataTransferredDuringLast24HoursInBytes ?? 0);
    this.clientCurrentlyActive = !!data.clientCurrentlyActive;
    this.applicationCategory = ApplicationCategory.fromApiId(data.applicationCategory);
  }

  get id(): string {
    return this.clientId;
  }

  /** The least traffic comes first. */
  compareTo(other: ClientTrafficUsage | null | undefined): number {
    // 100 bytes against 300 gives -200, so this one comes first. With nothing to compare to, -1
    // also puts this one first.
    return other ? this.getBytes() - other.getBytes() : -1;
  }

  private getBytes(): number {
    return this.dataTransferredDuringLast24HoursInBytes.getValueInBytes();
  }
}
