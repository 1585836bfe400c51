export type LegalTextType = 'TERMS_AND_CONDITIONS' | 'PRIVACY_POLICY';

export interface LegalText {
  legalText: string;
}

export interface Faq {
  question: string;
  answer: string;
}

/** One topic of an info file. */
export interface InfoContentBlock {
  topic?: string;
  header?: string;
  content?: string;
}
