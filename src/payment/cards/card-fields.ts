/** The card processor's script, as far as the app uses it. */
export interface PayoneClient {
  ClientApi: {
    /** Puts a frame of the processor into each element that the configuration names. */
    HostedIFrames: new (config: CardFieldsConfig, request: PayoneRequest) => CardFields;
    /** Its texts, by language. */
    Language: Record<string, unknown>;
  };
}

export interface CardFields {
  isComplete(): boolean;
  /** Calls the global function of this name with a `CreditCardCheckResponse`. */
  creditCardCheck(callback: string): void;
}

export type PayoneRequest = Record<string, string | undefined>;
export type CardFieldsConfig = ReturnType<typeof createFieldsConfig>;

/** Where each field goes. */
export const FIELD_IDS = {
  cardpan: 'inputCcPan',
  cardcvc2: 'inputCvc2',
  cardexpiremonth: 'cardexpiremonth',
  cardexpireyear: 'cardexpireyear',
};

const CARD_TYPES = ['V', 'M', 'D'];
const BORDER = 'border: 1px solid #848a96; border-radius: 5px; box-sizing: border-box;';
const TEXT = 'font: 1em system-ui, sans-serif; color: #15181e;';
const FIELD = `${BORDER} ${TEXT} width: 100%; min-height: 0;`;

/** The app's style sheets end at the frames: the processor draws their fields as told here. */
export function createFieldsConfig(language: unknown, callback: (cardType: string) => void) {
  // In the frames nobody knows how large the visitor likes the text.
  const scale = parseFloat(getComputedStyle(document.documentElement).fontSize) / 16 || 1;
  const px = (size: number) => `${Math.round(size * scale)}px`;
  const iframe = { width: '100%', height: px(33) };
  const size = `font-size: ${px(16)}; height: ${px(33)};`;
  const select = `${FIELD} ${size} height: ${px(32)}; background: #fff; appearance: none; padding-left: 5px;`;
  return {
    fields: {
      cardtype: { cardtypes: CARD_TYPES },
      cardpan: {
        selector: FIELD_IDS.cardpan,
        type: 'tel',
        style: `${FIELD} ${size} padding-left: 5px;`,
        iframe,
      },
      cardcvc2: {
        selector: FIELD_IDS.cardcvc2,
        type: 'tel',
        size: '4',
        maxlength: '4',
        style: `${FIELD} ${size}`,
        iframe,
      },
      cardexpiremonth: {
        selector: FIELD_IDS.cardexpiremonth,
        type: 'select',
        size: '2',
        maxlength: '2',
        style: select,
        iframe,
      },
      cardexpireyear: {
        selector: FIELD_IDS.cardexpireyear,
        type: 'select',
        style: select,
        iframe: { ...iframe, float: 'right' },
      },
    },
    defaultStyle: {
      input: 'min-height: 2.2em;',
      select: 'width: 123px;',
      iframe: { width: '180px', height: '41px' },
    },
    autoCardtypeDetection: { supportedCardtypes: CARD_TYPES, callback },
    language,
  };
}
