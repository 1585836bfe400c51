export interface Image {
  src: string;
  width?: number;
  height?: number;
  credits?: string;
  /** What is to be seen, for those who cannot. */
  description?: string;
  copyright?: string;
}

export interface Video {
  videoId: string;
  videoType?: string;
}
