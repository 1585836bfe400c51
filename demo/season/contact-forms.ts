import { ContactForm, ReceivedAlternative } from '../../src/store/model/reservation';
import { User } from '../../src/store/model/user';
import { Language } from './programme';
import { toHtml } from './wording';

/** "Sieben Türen" takes a statement for the order, "Schuhe aus, los!" a shoe size for each ticket. */
const STATEMENT = 303;
const SHOES = 505;
/** A ship has to know whom it carries: it refuses the booking until the customer has said so. */
export const ON_BOARD = 1204;

/** What the house still has to know before it reserves these seats. */
export function contactFormFor(
  { eventId, refusedContact }: ReceivedAlternative,
  user: User,
  language: Language,
): ContactForm | undefined {
  if (eventId === SHOES) return shoes(TEXTS[language]);
  const isOpen = !refusedContact && !('whereabouts' in user);
  return eventId === STATEMENT && isOpen ? statement(TEXTS[language]) : undefined;
}

export const partnerForm = (language: Language): ContactForm => {
  const t = TEXTS[language];
  return {
    title: t.onBoard,
    description: toHtml(t.onBoardText),
    perTicket: false,
    optional: false,
    form: JSON.stringify([...names(t), text('phone', t.phone, { required: true, type: 'tel' })]),
  };
};

/** What the platform itself wants to know of a regular, as part of the profile. */
export function customerForm({ locale }: Pick<User, 'locale'>): User['requiredCustomerValues'] {
  const t = TEXTS[locale?.startsWith('en') ? 'en' : 'de'];
  const fieldGroup = [
    text('address1', t.street, { required: true }),
    text('zipCode', t.zipCode, { required: true }),
    text('city', t.city, { required: true }),
    field('select', 'stateCode', t.state, { options: toOptions(t.states) }),
  ];
  return {
    title: t.address,
    form: JSON.stringify([text('phone', t.phone, { type: 'tel' }), { key: 'address', fieldGroup }]),
  };
}

/** Has a field of every type, and some that wait for an answer. */
const statement = (t: Texts): ContactForm => ({
  title: t.statement,
  description: toHtml(t.statementText),
  perTicket: false,
  optional: true,
  form: JSON.stringify([
    ...names(t),
    field('datetime', 'birthday', t.birthday),
    field('select', 'whereabouts', t.whereabouts, {
      required: true,
      options: toOptions(t.places),
    }),
    field('radio', 'alibi', t.alibi, { options: toOptions(t.alibis) }),
    field('range', 'certainty', t.certainty, { min: 0, max: 10 }),
    field('toggle', 'hasSeenIt', t.hasSeenIt),
    {
      ...field('textarea', 'observation', t.observation, { required: true }),
      hideExpression: '!model.hasSeenIt',
    },
    field('checkbox', 'mayCall', t.mayCall),
    {
      ...text('phone', t.phone, { type: 'tel' }),
      hideExpression: '!model.mayCall',
      expressionProperties: { 'templateOptions.required': 'model.mayCall' },
    },
  ]),
});

const shoes = (t: Texts): ContactForm => ({
  title: t.shoes,
  description: toHtml(t.shoesText),
  perTicket: true,
  optional: false,
  form: JSON.stringify([
    { key: 'id', type: 'input', templateOptions: { type: 'hidden' } },
    ...names(t),
    text('email', t.email, { type: 'email' }),
    text('phone', t.phone, { type: 'tel' }),
    field('select', 'shoeSize', t.shoeSize, {
      required: true,
      options: toOptions(Array.from({ length: 18 }, (_, index) => `${index + 30}`)),
    }),
  ]),
});

/** Between two performances there is something warm. */
export const drinks = (language: Language): ContactForm => {
  const t = TEXTS[language];
  return {
    title: t.drink,
    description: toHtml(t.drinkText),
    perTicket: false,
    optional: false,
    form: JSON.stringify([
      field('select', 'drink', t.drink, { required: true, options: toOptions(t.drinks) }),
    ]),
  };
};

const field = (type: string, key: string, label: string, more: object = {}) => ({
  key,
  type,
  templateOptions: { label, ...more },
});

const text = (key: string, label: string, more?: object) => field('input', key, label, more);

const names = ({ firstname, lastname }: Texts) => [
  text('firstname', firstname, { required: true }),
  text('lastname', lastname, { required: true }),
];

const toOptions = (labels: string[]) => labels.map((label) => ({ label, value: label }));

const TEXTS = {
  de: {
    firstname: 'Vorname',
    lastname: 'Nachname',
    email: 'E-Mail',
    phone: 'Telefon',
    address: 'Deine Anschrift',
    street: 'Straße und Hausnummer',
    zipCode: 'Postleitzahl',
    city: 'Ort',
    state: 'Bundesland',
    states: ['Berlin', 'Brandenburg', 'Hamburg'],
    onBoard: 'Passagierliste',
    onBoardText: 'Unter Deck ist ein Schiff, und ein Schiff muss wissen, wen es trägt.',
    statement: 'Zeugenaussage',
    statementText: 'Im Flur mit den sieben Türen ist etwas passiert. Wer dabei war, wird gefragt.',
    birthday: 'Geburtsdatum',
    whereabouts: 'Wo warst Du um acht?',
    places: ['Im Foyer', 'Auf meinem Platz', 'Hinter Tür vier'],
    alibi: 'Wer kann das bezeugen?',
    alibis: ['Meine Begleitung', 'Die Garderobe', 'Niemand'],
    certainty: 'Wie sicher bist Du?',
    hasSeenIt: 'Ich habe etwas gesehen',
    observation: 'Was genau?',
    mayCall: 'Die Kommissarin darf mich anrufen',
    shoes: 'Wer tanzt mit?',
    shoesText: 'Die Schuhe bleiben draußen. Tanzsocken liegen in jeder Größe bereit.',
    shoeSize: 'Schuhgröße',
    drink: 'Kakao oder Tee?',
    drinkText: 'Zwischen den Vorstellungen steht etwas Warmes für Euch bereit.',
    drinks: ['Kakao', 'Kakao mit Hafermilch', 'Tee'],
  },
  en: {
    firstname: 'First name',
    lastname: 'Last name',
    email: 'Email',
    phone: 'Phone',
    address: 'Your address',
    street: 'Street and number',
    zipCode: 'Postcode',
    city: 'City',
    state: 'State',
    states: ['Berlin', 'Brandenburg', 'Hamburg'],
    onBoard: 'Passenger list',
    onBoardText: 'Below Deck is on a ship, and a ship has to know whom it carries.',
    statement: 'Witness statement',
    statementText: 'Something happened in the corridor with seven doors. Everyone there is asked.',
    birthday: 'Date of birth',
    whereabouts: 'Where were you at eight?',
    places: ['In the foyer', 'In my seat', 'Behind door four'],
    alibi: 'Who can confirm that?',
    alibis: ['My company', 'The cloakroom', 'Nobody'],
    certainty: 'How sure are you?',
    hasSeenIt: 'I saw something',
    observation: 'What exactly?',
    mayCall: 'The inspector may call me',
    shoes: 'Who is dancing?',
    shoesText: 'Shoes stay outside. Dance socks are there in every size.',
    shoeSize: 'Shoe size',
    drink: 'Cocoa or tea?',
    drinkText: 'Between the performances something warm is waiting for you.',
    drinks: ['Cocoa', 'Cocoa with oat milk', 'Tea'],
  },
};

type Texts = (typeof TEXTS)['de'];
