export interface Region {
  id: number;
  label: string;
}
