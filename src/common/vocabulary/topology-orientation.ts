import { type WireValue } from './api-enums';

/** The direction in which the topology is laid out, as the settings store it. */
export const TopologyOrientation = { TOP_BOTTOM: 'TOP_BOTTOM', LEFT_RIGHT: 'LEFT_RIGHT' } as const;
export type TopologyOrientation = WireValue<typeof TopologyOrientation>;
