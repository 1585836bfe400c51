export interface Image {
  src: string;
  credits?: string;
}
