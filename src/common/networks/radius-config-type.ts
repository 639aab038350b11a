/** The owner of the RADIUS servers on a page. */
export enum RadiusConfigType {
  NETWORK = 0,
  PORT_CONFIG = 1,
}
