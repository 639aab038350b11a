/*
 * Turns the flat list of category-and-network elements in a reply into per-category usages, once
 * over all networks and once per SSID, and answers queries from those two results. The sums are
 * made in the constructor, by way of `trafficOf` and `toCategoryUsage`; the getters look up, sort
 * copies or wrap sums in a `DataSize`. The sorted lists are copies, but the usages in them are
 * shared, so a `setApplicationStatus` call on one changes later sorting by `usageCompare`.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { groupBy } from '@common/vocabulary/group-by';
import { type ApiApplicationCategory } from '@common/vocabulary/api-enums';
import { ApplicationCategory } from './application-category';
import { ApplicationCategoryUsage } from './application-category-usage';
import { ApplicationUsage, type ApplicationUsageData } from './application-usage';
import { DataSize } from '@common/vocabulary/data-size';

/** The traffic of one category on one network; wired traffic has no SSID. */
export interface NetworkCategoryUsageData {
  applicationCategory: ApiApplicationCategory;
  networkSsid?: string | null;
  downstreamDataTransferredDuringLast24HoursInBytes?: number;
  upstreamDataTransferredDuringLast24HoursInBytes?: number;
  isBlocked?: boolean;
  isBlockable?: boolean;
  applicationUsage?: ApplicationUsageData[] | null;
}

export interface ApplicationUsageReply {
  /** The cloud has no figures yet. */
  pendingAvailability?: boolean;
  elements?: NetworkCategoryUsageData[];
}

/** The traffic on one network, or on all together. */
interface Usage {
  readonly total: Traffic;
  readonly applications: ApplicationCategoryUsage[];
}

interface Traffic {
  readonly downloaded: number;
  readonly uploaded: number;
}

/**
 * Answers for an SSID without traffic in the reply, so callers get zero totals and empty lists.
 * The one object is shared by all such lookups and must not be changed.
 */
const nothing: Usage = { total: { downloaded: 0, uploaded: 0 }, applications: [] };

/** What the applications of a site have moved in the last 24 hours, over all networks and on each one. */
export class ApplicationUsageContainer {
  private readonly pendingAvailability: boolean;
  private readonly allNetworks: Usage;
  /** By SSID. The traffic of wired clients has none, and is found under "null". */
  private readonly byNetwork: ReadonlyMap<string, Usage>;

  constructor(reply: ApplicationUsageReply) {
    // An absent list becomes an empty one and null entries are dropped first, since the code below
    // reads fields of each element.
    const elements = (reply.elements ?? []).filter(isTruthy);
    const byCategory = groupBy(elements, ({ applicationCategory }) => applicationCategory);

    /** Each group has the elements of one category. */
    const usageOf = (groups: NetworkCategoryUsageData[][]): Usage => {
      // The percentages of a scope are relative to this sum: the traffic of all networks together,
      // or only the network's own traffic for one SSID.
      const total = trafficOf(groups.flat());
      return {
        total,
        applications: groups.map((group) =>
          toCategoryUsage(group, total, byCategory.get(group[0].applicationCategory) ?? []),
        ),
      };
    };

    this.pendingAvailability = !!reply.pendingAvailability;
    this.allNetworks = usageOf([...byCategory.values()]);
    // Each element becomes a group of its own, which expects at most one element per category and
    // SSID; a second one would appear as a separate usage. The blocked flags still come from all
    // networks, so `isAllBlocked` doesn't mean blocked on this SSID alone.
    this.byNetwork = new Map(
      [...groupBy(elements, ssidOf)].map(([ssid, group]) => [ssid, usageOf(group.map((element) => [element]))]),
    );
  }

  static alphabeticalCompare(one: ApplicationCategoryUsage, other: ApplicationCategoryUsage): number {
    return one.getApplicationCategory().compareTo(other.getApplicationCategory());
  }

  /** The most used first, and those blocked on all their networks last. */
  static usageCompare(one: ApplicationCategoryUsage, other: ApplicationCategoryUsage): number {
    // A result of 0 passes on to the next criterion. The class is named instead of `this`, because
    // `toSorted` receives the method without its class.
    return (
      Number(one.isAllBlocked) - Number(other.isAllBlocked) ||
      other.getDataTransferred().compareTo(one.getDataTransferred()) ||
      ApplicationUsageContainer.alphabeticalCompare(one, other)
    );
  }

  get applicationsTypeCount(): number {
    return this.allNetworks.applications.length;
  }

  get hasWiredTrafficOnly(): boolean {
    // No traffic at all gives false, since the count is then 0.
    return this.applicationsTypeCount === 1 && !!this.getApplication(ApplicationCategory.WIRED);
  }

  isPendingAvailability(): boolean {
    return this.pendingAvailability;
  }

  getNetworkSsidList(): string[] {
    return [...this.byNetwork.keys()];
  }

  getTotalDataTransferredAllNetworks(): DataSize {
    return toDataTransferred(this.allNetworks.total);
  }

  getTotalDataDownloadedAllNetworks(): DataSize {
    return new DataSize(this.allNetworks.total.downloaded);
  }

  getTotalDataUploadedAllNetworks(): DataSize {
    return new DataSize(this.allNetworks.total.uploaded);
  }

  getTotalDataTransferred(ssid: string): DataSize {
    return toDataTransferred(this.getUsage(ssid).total);
  }

  getTotalDataDownloaded(ssid: string): DataSize {
    return new DataSize(this.getUsage(ssid).total.downloaded);
  }

  getTotalDataUploaded(ssid: string): DataSize {
    return new DataSize(this.getUsage(ssid).total.uploaded);
  }

  getDataTransferred(category: ApplicationCategory, ssid: string): DataSize {
    return this.getApplicationByNetwork(category, ssid)?.getDataTransferred() ?? new DataSize(0);
  }

  getApplicationUsageSortedListAllNetworks(): ApplicationCategoryUsage[] {
    return this.allNetworks.applications.toSorted(ApplicationUsageContainer.usageCompare);
  }

  getApplicationAlphabeticalSortedListAllNetworks(): ApplicationCategoryUsage[] {
    return this.allNetworks.applications.toSorted(ApplicationUsageContainer.alphabeticalCompare);
  }

  /** The most used categories first, and those blocked on this network last. */
  getApplicationUsageSortedList(ssid: string): ApplicationCategoryUsage[] {
    // Blocking here comes first, as `isAllBlocked` misses a category that is blocked on this
    // network but allowed on another: in the tests, streaming on Guests goes behind web, though it
    // has 40 against 10.
    return this.getUsage(ssid).applications.toSorted(
      (one, other) =>
        Number(one.isBlocked(ssid)) - Number(other.isBlocked(ssid)) ||
        ApplicationUsageContainer.usageCompare(one, other),
    );
  }

  getApplicationAlphabeticalSortedList(ssid: string): ApplicationCategoryUsage[] {
    return this.getUsage(ssid).applications.toSorted(ApplicationUsageContainer.alphabeticalCompare);
  }

  getEntity(id: string): ApplicationCategoryUsage | undefined {
    return this.allNetworks.applications.find((usage) => usage.id === id);
  }

  getApplication(category: ApplicationCategory | undefined): ApplicationCategoryUsage | undefined {
    // Compares the member itself, not its id. An undefined category finds nothing, because a usage
    // replaces it with `UNKNOWN`.
    return this.allNetworks.applications.find((usage) => usage.getApplicationCategory() === category);
  }

  getApplicationByNetwork(
    category: ApplicationCategory | undefined,
    ssid: string,
  ): ApplicationCategoryUsage | undefined {
    return this.getUsage(ssid).applications.find((usage) => usage.getApplicationCategory() === category);
  }

  private getUsage(ssid: string): Usage {
    return this.byNetwork.get(ssid) ?? nothing;
  }
}

/**
 * Only null and undefined become 'null'; an empty SSID remains a key of its own.
 */
const ssidOf = ({ networkSsid }: NetworkCategoryUsageData): string => networkSsid ?? 'null';

const toDataTransferred = ({ downloaded, uploaded }: Traffic): DataSize => new DataSize(downloaded + uploaded);

function trafficOf(elements: NetworkCategoryUsageData[]): Traffic {
  let downloaded = 0;
  let uploaded = 0;
  for (const element of elements) {
    // A missing figure counts as 0; adding undefined would turn the sum into NaN.
    downloaded += element.downstreamDataTransferredDuringLast24HoursInBytes ?? 0;
    uploaded += element.upstreamDataTransferredDuringLast24HoursInBytes ?? 0;
  }
  return { downloaded, uploaded };
}

/** `elements` and `onAllNetworks` belong to the same category. */
function toCategoryUsage(
  elements: NetworkCategoryUsageData[],
  total: Traffic,
  onAllNetworks: NetworkCategoryUsageData[],
): ApplicationCategoryUsage {
  const { downloaded, uploaded } = trafficOf(elements);
  // The first non-empty list is taken as it is; lists of several networks are not merged.
  const topApplications = elements.find(({ applicationUsage }) => applicationUsage?.length)?.applicationUsage;
  // `isBlockable` comes from the last element and falls to the constructor's default of false when
  // undefined. In the flags, the last element of an SSID wins, and an absent `isBlocked` means
  // false.
  return new ApplicationCategoryUsage(
    ApplicationCategory.fromApiId(elements[0].applicationCategory),
    downloaded,
    uploaded,
    total.downloaded + total.uploaded,
    new Map(onAllNetworks.map((element) => [ssidOf(element), !!element.isBlocked])),
    elements.at(-1)?.isBlockable,
    modelsOf(topApplications, (application) => new ApplicationUsage(application)),
  );
}
