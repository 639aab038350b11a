/** Whose RADIUS servers a page is about. */
export enum RadiusConfigType {
  NETWORK = 0,
  PORT_CONFIG = 1,
}
