export interface Region {
  id: number;
  label: string;
  /** Chosen here, and not known to the server yet: what it says of the visitor's region is older. */
  isUnreported?: boolean;
}
