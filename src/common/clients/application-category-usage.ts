/*
 * Combines one category's traffic figures with its blocked flag per network, and derives sizes, a
 * percentage and a status from them. After construction the class changes nothing but the status.
 * It starts as the status over all networks and is recomputed by `setApplicationStatus`, so
 * `getStatus` and `isAllBlocked` answer for whichever scope was chosen last, while `isBlocked`
 * reads the flags directly.
 */
import { ApplicationCategory } from './application-category';
import { ApplicationStatus } from './application-status';
import { type ApplicationUsage } from './application-usage';
import { DataSize } from '@common/vocabulary/data-size';

/** The traffic of one category of applications, and the wireless networks on which that category is blocked. */
export class ApplicationCategoryUsage {
  private readonly applicationCategory: ApplicationCategory;
  private applicationStatus: ApplicationStatus;

  constructor(
    applicationCategory: ApplicationCategory | null | undefined,
    private readonly downstreamDataTransferredInBytes: number,
    private readonly upstreamDataTransferredInBytes: number,
    /** The traffic of all categories together, from which `getUsagePercent` is computed. */
    private readonly totalDataTransferredInBytes: number,
    private readonly blockedStatusByNetworkMap: ReadonlyMap<string, boolean> = new Map(),
    private readonly blockable = false,
    private readonly topApplicationUsage: ApplicationUsage[] = [],
  ) {
    // A null or undefined category becomes `UNKNOWN`, so the delegating getters below need no null
    // check.
    this.applicationCategory = applicationCategory ?? ApplicationCategory.UNKNOWN;
    this.applicationStatus = this.computeStatus([...blockedStatusByNetworkMap.values()]);
  }

  get id(): string {
    return this.getId();
  }

  get isAllBlocked(): boolean {
    return this.applicationStatus === ApplicationStatus.ALL_BLOCKED;
  }

  get isBlockable(): boolean {
    return this.blockable;
  }

  getApplicationCategory(): ApplicationCategory {
    return this.applicationCategory;
  }

  getId(): string {
    return this.applicationCategory.getId() ?? '';
  }

  getName(): string {
    return this.applicationCategory.getStr();
  }

  getIcon(): string {
    return this.applicationCategory.getIcon();
  }

  getColor(): string {
    return this.applicationCategory.getColor();
  }

  getDescription(): string {
    return this.applicationCategory.getDescription();
  }

  getDataTransferred(): DataSize {
    return new DataSize(this.downstreamDataTransferredInBytes + this.upstreamDataTransferredInBytes);
  }

  getDownstreamDataTransferredInBytes(): DataSize {
    return new DataSize(this.downstreamDataTransferredInBytes);
  }

  getUpstreamDataTransferredInBytes(): DataSize {
    return new DataSize(this.upstreamDataTransferredInBytes);
  }

  getUsagePercent(): number {
    // A total of zero gives 0 instead of a division by zero; otherwise 300 down and 200 up of 1000
    // give 50.
    return this.totalDataTransferredInBytes > 0
      ? (this.getDataTransferred().getValueInBytes() / this.totalDataTransferredInBytes) * 100
      : 0;
  }

  getTopApplications(): ApplicationUsage[] {
    return this.topApplicationUsage;
  }

  getStatus(): ApplicationStatus {
    return this.applicationStatus;
  }

  isBlocked(networkName: string): boolean {
    // A network without an entry counts as not blocked.
    return this.blockedStatusByNetworkMap.get(networkName) ?? false;
  }

  /** Sets the status on one network, or on all together if none is given. */
  setApplicationStatus(networkName?: string | null): void {
    // An empty name, like null or undefined, selects all networks. A name without a flag yields
    // `[false]` and thus `ALLOWED`, not `UNDEFINED`.
    this.applicationStatus = this.computeStatus(
      networkName ? [this.isBlocked(networkName)] : [...this.blockedStatusByNetworkMap.values()],
    );
  }

  private computeStatus(blocked: boolean[]): ApplicationStatus {
    // Must come first: `every` is true for an empty list, which would otherwise report
    // `ALL_BLOCKED` for a category without flags.
    if (blocked.length === 0) {
      return ApplicationStatus.UNDEFINED;
    }
    if (blocked.every(Boolean)) {
      return ApplicationStatus.ALL_BLOCKED;
    }
    return blocked.some(Boolean) ? ApplicationStatus.SOME_BLOCKED : ApplicationStatus.ALLOWED;
  }
}
