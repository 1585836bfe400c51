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

/** A house's account with the video vendor, as the server knows it. */
export interface BrightcoveParameters {
  accountId: string;
  policyKey: string;
  playerId: string;
}

/** What the vendor tells of a video. */
export interface BrightcoveVideo {
  id: string;
  poster?: string;
  /** As HTML. */
  name?: string;
}
