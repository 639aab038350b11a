/** Why the access restrictions of a network don't apply on a port or link aggregation. */
export enum NetworkRestrictionWarning {
  MULTIPLE_NETWORKS = 'multiple-networks',
  LOCKED = 'locked',
  MULTIPLE_NETWORKS_AND_LOCKED = 'multiple-networks-and-locked',
}
