import type { ApiDeviceStackRole, ApiStackRedundancyTopology } from '../../../src/common/vocabulary/api-enums.ts';
import type { Trunk } from '../../ports/state/ports.ts';

/** Switches that work as one. */
export interface Stack {
  id: string;
  name: string | null;
  desiredRedundancyTopology: ApiStackRedundancyTopology;
  trunks: Trunk[];
}

export const stackRoles: ApiDeviceStackRole[] = ['conductor', 'backup', 'member1', 'member2'];
