/** The direction in which the topology is laid out, as the settings store it. */
export enum TopologyOrientation {
  TOP_BOTTOM = 'TOP_BOTTOM',
  LEFT_RIGHT = 'LEFT_RIGHT',
}
