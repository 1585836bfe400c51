/*
 * Defines the memberships on offer in German and English, together with the outcome of a request
 * for them. Small helper functions describe the documents that prove a claim, and `toOffers` fills
 * in the defaults and links a membership to those it builds on. The numeric ids tie everything
 * together: both language lists, the steps and the decisions refer to the same constants. The
 * lists are built while the module loads, so the constants they use have to stand above them,
 * whereas the helpers are hoisted and can follow below.
 */
import {
  SignUpType,
  SubscriptionMembershipState,
  VerificationMode,
} from '../../src/store/model/membership.enums';
import { IDDocumentType, Subscription } from '../../src/store/model/subscription';
import { Language } from './programme';

/**
 * Reads the enum at run time, so it has to be imported as a value and not only as a type.
 */
const { ACTIVE, FAILED } = SubscriptionMembershipState;

/** What becomes of a request for a membership, and after how many seconds. */
export interface Decision {
  /**
   * Here either ACTIVE or FAILED.
   */
  state: SubscriptionMembershipState;
  /**
   * Zero means at once; the First Night Club, with 12, takes the longest.
   */
  after: number;
  /**
   * Given only along with FAILED, as for the press pass.
   */
  failReason?: string;
}

/**
 * The ids are shared by both language lists, so a membership keeps its identity when the language
 * changes. The offers for 81 and 83 must also keep their first and third places in the German
 * list, because membership-events.ts picks them out by position.
 */
const FRIENDS = 81;
const FIRST_NIGHTS = 82;
const YOUNG_STAGE = 83;
const PRESS = 84;
/**
 * Has no entry in `DECISIONS`, like `BACKSTAGE`, so a lookup there yields undefined even though
 * the record type promises a decision.
 */
const CAMPUS = 85;
/** Ends soon for the account "member@demo.test". Both cards are sold: see membership-events.ts. */
export const SEASON_CARD = 86;
/**
 * Exported, like the season card, because the sale names its membership by this id.
 */
export const BOX_CARD = 87;
/** Comes by itself to whoever has taken all the steps to it. */
const BACKSTAGE = 88;
/**
 * Maps a membership to those needed before it: 88 asks for 81 and 82. An id without an entry has
 * no steps. This has to be initialised before `memberships`, since `toOffers` reads it during that
 * call.
 */
const STEPS: Record<number, number[]> = { [BACKSTAGE]: [FRIENDS, FIRST_NIGHTS] };

/** One is granted at once, one takes a while, one is refused. */
export const DECISIONS: Record<number, Decision> = {
  [FRIENDS]: { state: ACTIVE, after: 0 },
  [FIRST_NIGHTS]: { state: ACTIVE, after: 12 },
  [YOUNG_STAGE]: { state: ACTIVE, after: 3 },
  [PRESS]: { state: FAILED, after: 3, failReason: 'DOCNOTVALID' },
  [SEASON_CARD]: { state: ACTIVE, after: 0 },
  [BOX_CARD]: { state: ACTIVE, after: 0 },
};

/** What one can be a member of. The first one is held by the account "member@demo.test". */
export const memberships: Record<Language, Subscription[]> = {
  de: toOffers([
    {
      id: FRIENDS,
      visualizeSubscription: true,
      label: 'Freundeskreis',
      infoText: '<p>Früher buchen, hinter die Kulissen schauen, Freunde finden.</p>',
      validIDDocuments: [
        address('Straße und Hausnummer', 'Postleitzahl und Ort', 'Bitte mit Hausnummer'),
      ],
    },
    {
      id: FIRST_NIGHTS,
      label: 'Premierenclub',
      infoText: '<p>Zu jeder ersten Vorstellung ein Platz und ein Glas Sekt.</p>',
      validIDDocuments: [photo(11, 'Personal\u00ADausweis', 'idcard')],
    },
    {
      id: YOUNG_STAGE,
      label: 'Junge Bühne',
      ctaTitle: 'Unter 30? Dann auf die Junge Bühne.',
      ctaLabel: 'Jetzt Mitglied werden',
      infoText:
        '<p>Jeder freie Platz für <strong>15 €</strong>, an jedem Abend, in allen Häusern. Die Mitgliedschaft kostet nichts und gilt ein Jahr.</p><p>Dafür brauchen wir nur einen Ausweis von Dir.</p>',
      faq: 'young-stage.json',
      signUpOthers: true,
      validIDDocuments: [
        photo(11, 'Personal\u00ADausweis', 'idcard'),
        code(12, 'Studieren\u00ADden\u00ADausweis', 'student'),
        passport('Reisepass', 'Passnummer'),
      ],
    },
    {
      id: PRESS,
      label: 'Pressekarte',
      infoText: '<p>Für alle, die über uns schreiben. Der Presseausweis muss noch gültig sein.</p>',
      validIDDocuments: [photo(14, 'Presseausweis', 'idcard')],
    },
    {
      id: CAMPUS,
      label: 'Campuskarte',
      infoText: '<p>Fünf Abende im Semester. Deine Hochschule bestätigt, dass Du studierst.</p>',
      validIDDocuments: [outside('Hochschule')],
    },
    {
      id: SEASON_CARD,
      label: 'Saisonkarte',
      infoText: '<p>Zehn Abende, freie Platzwahl bis eine Stunde vorher.</p>',
      ...soldBy(8601),
    },
    {
      id: BOX_CARD,
      label: 'Logenkarte',
      infoText: '<p>Eine Loge in der Oper am Wall, an zehn Abenden und für vier Personen.</p>',
      ...soldBy(8701),
    },
    {
      id: BACKSTAGE,
      label: 'Hinterbühne',
      infoText:
        '<p>Einmal im Monat geht es nach dem Applaus durch die kleine Tür neben der Bühne.</p>',
    },
  ]),
  en: toOffers([
    {
      id: FRIENDS,
      visualizeSubscription: true,
      label: 'Friends',
      infoText: '<p>Book early, look backstage, find friends.</p>',
      validIDDocuments: [address('Street and number', 'Postcode and town', 'With the number')],
    },
    {
      id: FIRST_NIGHTS,
      label: 'First Night Club',
      infoText: '<p>A seat and a glass of sparkling wine at every first night.</p>',
      validIDDocuments: [photo(11, 'ID card', 'idcard')],
    },
    {
      id: YOUNG_STAGE,
      label: 'Young Stage',
      ctaTitle: 'Under 30? Come to the Young Stage.',
      ctaLabel: 'Become a member',
      infoText:
        '<p>Every free seat for <strong>€15</strong>, every night, in every house. Membership costs nothing and lasts a year.</p><p>All we need is your ID.</p>',
      faq: 'young-stage.json',
      signUpOthers: true,
      validIDDocuments: [
        photo(11, 'ID card', 'idcard'),
        code(12, 'Student ID', 'student'),
        passport('Passport', 'Passport number'),
      ],
    },
    {
      id: PRESS,
      label: 'Press Pass',
      infoText: '<p>For everyone who writes about us. Your press card has to be valid.</p>',
      validIDDocuments: [photo(14, 'Press card', 'idcard')],
    },
    {
      id: CAMPUS,
      label: 'Campus Card',
      infoText: '<p>Five nights a term. Your university confirms that you are a student.</p>',
      validIDDocuments: [outside('University')],
    },
    {
      id: SEASON_CARD,
      label: 'Season Card',
      infoText: '<p>Ten nights, any free seat until an hour before.</p>',
      ...soldBy(8601),
    },
    {
      id: BOX_CARD,
      label: 'Box Card',
      infoText: '<p>A box at the Oper am Wall, for ten nights and four people.</p>',
      ...soldBy(8701),
    },
    {
      id: BACKSTAGE,
      label: 'Backstage',
      infoText:
        '<p>Once a month, after the applause, through the little door beside the stage.</p>',
    },
  ]),
};

/**
 * Completes the offers of one language in two passes: first the defaults, then the links between
 * offers. The second pass needs the finished list of the first, because a requirement is stored as
 * the whole offer and not as an id.
 */
function toOffers(texts: Subscription[]): Subscription[] {
  // The offer is spread last, so its own fields win over the defaults: Young Stage turns
  // `signUpOthers` on, and `soldBy` replaces the sign-up type. Priority falls with the position:
  // of eight offers the first gets 8 and the last gets 1, so moving an entry also changes its
  // rank.
  const offers = texts.map((offer, index): Subscription => ({
    priority: texts.length - index,
    subscriptionState: 'ACTIVE',
    signUpType: SignUpType.SignUp,
    signUpOthers: false,
    requestAmountExhausted: false,
    activationPossible: true,
    showInProfile: true,
    ...offer,
  }));
  // For Backstage the filter keeps Friends and First Night Club, in list order. For an id without
  // steps `?.` gives undefined, which the filter treats as no, so the result is an empty array.
  // The linked offers come from the first pass and carry no `requiredSubscriptions` of their own,
  // which keeps the nesting one level deep.
  return offers.map((offer) => ({
    ...offer,
    requiredSubscriptions: offers.filter(({ id }) => STEPS[offer.id]?.includes(id)),
  }));
}

/**
 * Meant to be spread into an offer, where it overrides the default sign-up type. The number
 * becomes the id of the event that sells the card, so both languages must pass the same one, such
 * as 8601 for the season card.
 */
function soldBy(purchaseableThroughEventId: number) {
  return { signUpType: SignUpType.PurchaseableThroughEvent, purchaseableThroughEventId };
}

/**
 * A document proved by pictures. The id comes from the caller because several kinds use this
 * helper: 11 for the identity card, 14 for the press card.
 */
function photo(id: number, name: string, icon: string): IDDocumentType {
  // Two parts, so front and back are separate pictures.
  const documentParts = [{ key: 'IDFRONT' }, { key: 'IDBACK' }];
  return { id, name, ...iconOf(icon), verificationMode: VerificationMode.PICTURE, documentParts };
}

/**
 * A document proved by its QR code, which is a single part, unlike the two sides in `photo`.
 */
function code(id: number, name: string, icon: string): IDDocumentType {
  const documentParts = [{ key: 'QR_CODE' }];
  return { id, name, ...iconOf(icon), verificationMode: VerificationMode.QR, documentParts };
}

/**
 * A document typed in and not photographed. Its id is fixed at 13, so one list of documents has
 * room for only one of these.
 */
function passport(name: string, label: string): IDDocumentType {
  // Marks the number as required with at least 6 characters: by that rule five are too few and six
  // are enough.
  const documentParts = [field('passportNumber', { label, required: true, minLength: 6 })];
  const verificationMode = VerificationMode.FORM;
  return { id: 13, name, ...iconOf('passport'), verificationMode, documentParts };
}

/**
 * Asks for an address in two required fields. The label of the street field also serves as the
 * name of the whole document, and the placeholder goes to the street only. There is no icon,
 * unlike the passport form.
 */
function address(street: string, town: string, placeholder: string): IDDocumentType {
  return {
    id: 15,
    name: street,
    verificationMode: VerificationMode.FORM,
    documentParts: [
      field('street', { label: street, placeholder, required: true }),
      field('town', { label: town, required: true }),
    ],
  };
}

/** Checked by the service in demo/identity/. */
function outside(name: string): IDDocumentType {
  // The empty list of parts fits this mode: nothing is photographed or typed in here, and
  // `externalProgramId` names the programme for the check.
  const verificationMode = VerificationMode.SHEER_ID;
  return { id: 16, name, verificationMode, externalProgramId: 'campus', documentParts: [] };
}

/**
 * Returns an object and not the bare path, so callers can spread it into a document. 'idcard'
 * becomes '/www/resources/documents/idcard.svg', so the name has to match the file without its
 * ending.
 */
function iconOf(name: string) {
  return { icon: `/www/resources/documents/${name}.svg` };
}

/**
 * Describes one input of a form. The configuration is stored as a JSON string, so
 * `templateOptions` may hold plain data only: functions and undefined values would be dropped. The
 * key appears twice, outside for the document part and inside for the form field, and both come
 * from the same argument so that they agree.
 */
function field(key: string, templateOptions: object) {
  return {
    key,
    formFieldConfig: JSON.stringify({ key, type: 'input', templateOptions }),
  };
}
