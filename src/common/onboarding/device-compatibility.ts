/*
 * Gives each reason for a poor fit a fixed severity. fromReason turns the cloud's answer into a
 * member, and getSeverity then reads the severity from that member.
 */
import { type ApiDeviceCompatibilityReason } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';
import { DeviceCompatibilitySeverity } from './device-compatibility-severity';

interface DeviceCompatibilityItem extends MemberItem<ApiDeviceCompatibilityReason> {
  readonly severity: DeviceCompatibilitySeverity;
}

/**
 * Inside the class, the bare names mean these severities, while this.COMPATIBLE means the reason
 * of the same name.
 */
const { COMPATIBLE, PARTIALLY_COMPATIBLE, INCOMPATIBLE } = DeviceCompatibilitySeverity;

/** The reason why a device doesn't fit a site or the place of another device, or fits only partly. */
export class DeviceCompatibility extends BaseEnum<DeviceCompatibilityItem> {
  static readonly members: DeviceCompatibility[] = [];
  static readonly COMPATIBLE = this.addMember({ apiId: 'Compatible', severity: COMPATIBLE });
  static readonly POE_NOT_SUPPORTED = this.addMember({ apiId: 'PoeNotSupported', severity: PARTIALLY_COMPATIBLE });
  static readonly NO_WIRED_PORTS = this.addMember({ apiId: 'NoWiredPorts', severity: PARTIALLY_COMPATIBLE });
  static readonly NBR_OF_LINK_AGGREGATION_EXCEEDED = this.addMember({
    apiId: 'NbrOfLinkAggregationExceeded',
    severity: PARTIALLY_COMPATIBLE,
  });
  static readonly PORT_PER_LINK_AGGREGATION_EXCEEDED = this.addMember({
    apiId: 'PortPerLinkAggregationExceeded',
    severity: PARTIALLY_COMPATIBLE,
  });
  static readonly INVALID_DEVICE_TYPE = this.addMember({ apiId: 'InvalidDeviceType', severity: INCOMPATIBLE });
  static readonly INVALID_REGULATORY_DOMAIN = this.addMember({
    apiId: 'InvalidRegulatoryDomain',
    severity: INCOMPATIBLE,
  });
  /**
   * Has an id but no apiId, since it stands for reasons without a member and is chosen by
   * fromReason.
   */
  static readonly UNKNOWN_INCOMPATIBILITY = this.addMember({ id: 'UnknownIncompatibility', severity: INCOMPATIBLE });

  /** An unknown reason counts as incompatible only if its severity says so. */
  static fromReason(
    reason: ApiDeviceCompatibilityReason,
    severity: DeviceCompatibilitySeverity | undefined,
  ): DeviceCompatibility {
    const isIncompatible = severity === INCOMPATIBLE;
    // A known reason ignores the severity that was passed: PoeNotSupported stays partly compatible
    // even with INCOMPATIBLE. An unknown reason with a partial or missing severity becomes
    // COMPATIBLE.
    return this.fromApiId(reason) ?? (isIncompatible ? this.UNKNOWN_INCOMPATIBILITY : this.COMPATIBLE);
  }

  getSeverity(): DeviceCompatibilitySeverity {
    return this.memberItem.severity;
  }
}
