/** The device flow that a shared page or step service serves. */
export enum WorkFlowType {
  InitialSetup,
  ExtendNetwork,
  ReplaceGateway,
  ReplaceDevice,
}
