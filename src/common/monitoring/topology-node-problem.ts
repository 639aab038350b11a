/*
 * Defines the two problems that a device can show in the topology, each with a text key and an svg
 * icon. They have plain ids, so neither is tied to a value of the cloud.
 */
import { BaseEnum } from '@common/vocabulary/base-enum';

/** A problem of a device that the topology shows. */
export class TopologyNodeProblem extends BaseEnum {
  static readonly members: TopologyNodeProblem[] = [];
  static readonly LOOP_DETECTED = this.addMember({
    id: 'loop-detected',
    str: 'topology-node-problem-enum.LOOP_DETECTED.str',
    svgIcon: 'navigation_sync',
  });
  static readonly LINK_FLAPPING = this.addMember({
    id: 'link-flapping',
    str: 'topology-node-problem-enum.LINK_FLAPPING.str',
    svgIcon: 'technology_integration',
  });
}
