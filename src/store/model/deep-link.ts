/** What a link that opened the app carries. A plain link adds its own query parameters. */
export interface DeepLinkData {
  isBranchLink?: boolean;
  nonBranchLink?: string;
  branchLinkId?: string;
  url?: string;
  /** The route to open, without scheme. */
  deeplinkUrl?: string;
  secureToken?: string;
  clientToken?: string;
  email?: string;
  region?: string;
  promotionCode?: string;
  promotionCodeLabel?: string;
  feature?: string;
  channel?: string;
  campaign?: string;
  partner?: string;
  title?: string;
  firstSession?: boolean;
  timestamp?: string;
  linkClickId?: number;
  [parameter: string]: unknown;
}

/** Whether it is the same tap. What was learnt of the link since doesn't count. */
export const isSameLink = (a: DeepLinkData | undefined, b: DeepLinkData | undefined): boolean => {
  const [own, other] = [a, b].map((link) => JSON.stringify({ ...link, linkClickId: undefined }));
  return own === other;
};
