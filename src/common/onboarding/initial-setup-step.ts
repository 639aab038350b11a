/** The steps in which a new site is set up. */
export enum InitialSetupStep {
  SITE = 'site',
  TOPOLOGY = 'topology',
  INTERNET_CONNECTION = 'connectivity',
  PLUG_IN = 'plugIn',
  STAND_BY = 'standBy',
  ADD_DEVICE = 'addDevice',
  NETWORK = 'network',
  LOCATION = 'location',
  READY = 'ready',
  HOME = 'home',
}
