/*
 * Makes the list of donation offers for each language when the module loads. The texts are written
 * per language, while amounts, way of input and partner come from one table that toOptions joins
 * to them by position.
 */
import { ContributionOption } from '../../src/store/model/contribution';
import {
  ContributionInputType,
  ContributionOptionType,
} from '../../src/store/model/membership.enums';
import { Language } from './programme';

const { Button, NoMultiInput, SliderStepless, SliderSteps } = ContributionInputType;

/**
 * Has to stand above contributions, which calls toOptions while the module is still loading.
 * Further down it would be read before it has a value.
 */
const DEDICATION = {
  de: [{ key: 'dedication', type: 'input', props: { label: 'Wem ist der Stuhl gewidmet?' } }],
  en: [{ key: 'dedication', type: 'input', props: { label: 'Who is the chair dedicated to?' } }],
};

/**
 * What one can donate for, one offer for each way to pick an amount. A house with several amounts
 * asks for them in the checkout; all have a page of their own, "/contribution-option/1".
 */
export const contributions: Record<Language, ContributionOption[]> = {
  de: toOptions('de', [
    [
      'Plätze für alle Kinder',
      '<p>Schulklassen, die sonst nicht kämen, sitzen in der ersten Reihe.</p>',
    ],
    ['Ein neuer Flügel', '<p>Der alte stimmt nur noch bei Westwind.</p>'],
    ['Licht für den Nachwuchs', '<p>Jede Spende geht an junge Lichtgestalter:innen.</p>'],
    ['Stuhlpatenschaft', '<p>Für 60 € steht ein Jahr lang Dein Wunschname auf der Lehne.</p>'],
  ]),
  en: toOptions('en', [
    [
      'Seats for every child',
      "<p>School classes that couldn't come otherwise sit in the front row.</p>",
    ],
    ['A new grand piano', '<p>The old one only keeps its tune when the wind is from the west.</p>'],
    ['Light for newcomers', '<p>Every donation goes to young lighting designers.</p>'],
    ['Adopt a chair', '<p>For €60 its back carries the name of your choice for a year.</p>'],
  ]),
};

function toOptions(language: Language, texts: [title: string, description: string][]) {
  // Row by row these belong to the texts, so both languages must list the offers in this order,
  // and a fifth text needs a fifth row. The 60 is also written out in the descriptions of the
  // chair.
  const amounts = [
    { partnerId: 8, inputType: Button, values: [5, 10, 20] },
    { partnerId: 4, inputType: SliderSteps, values: [5, 10, 15, 20, 25] },
    { partnerId: 2, inputType: SliderStepless, values: [5, 100] },
    { partnerId: 3, inputType: NoMultiInput, values: [60] },
  ];
  return texts.map(([title, description], index): ContributionOption => {
    const { partnerId, inputType, values } = amounts[index];
    // Only the offer with buttons lets people type an amount, from 2 to 500, beside its 5, 10 and
    // 20.
    const isFree = inputType === Button;
    // The id comes from the position, so an offer keeps it across languages: the grand piano is 2
    // in both. The form is sent as a JSON string, and only for the chair, which needs a name.
    return {
      id: index + 1,
      type: ContributionOptionType.Gift,
      title,
      description,
      currency: 'EUR',
      inputType,
      amounts: values.map((amount) => ({ amount })),
      amountsStartAtZero: isFree,
      customAmount: isFree,
      ...(isFree && { customAmountMin: 2, customAmountMax: 500 }),
      ...(inputType === NoMultiInput && { form: JSON.stringify(DEDICATION[language]) }),
      partnerId,
    };
  });
}
