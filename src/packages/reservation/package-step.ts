/** The slides of a package's reservation, in their order. */
export enum PackageStep {
  PERSONS,
  EVENTS,
  PAYMENT,
}
