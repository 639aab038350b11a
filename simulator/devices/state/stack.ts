/*
 * Holds the shape of a switch stack, which carries its own trunks, and the roles that switches in
 * a stack can have.
 */
import type { ApiDeviceStackRole, ApiStackRedundancyTopology } from '../../../src/common/vocabulary/api-enums.ts';
import type { Trunk } from '../../ports/state/ports.ts';

/** Several switches that are managed as one device. */
export interface Stack {
  id: string;
  name: string | null;
  desiredRedundancyTopology: ApiStackRedundancyTopology;
  trunks: Trunk[];
}

export const stackRoles: ApiDeviceStackRole[] = ['conductor', 'backup', 'member1', 'member2'];
