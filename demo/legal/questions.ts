/*
 * Holds the questions and answers of the help page as fixed data, one list for each language.
 * Questions are plain text, while answers are small pieces of HTML, so a new answer needs its own
 * paragraph or list around it and every tag closed. Nothing is computed here: figures such as the
 * ten minutes or the age of 27 are mere text and have to be changed by hand when the rule changes.
 */
import { Faq } from '../../src/store/model/legal';
import { Language } from '../season/programme';

/**
 * The type demands a list for each language but doesn't compare them. Both have the same six
 * questions in the same order, so an entry that is added, moved or dropped in one belongs in the
 * other as well.
 */
export const questions: Record<Language, Faq[]> = {
  de: [
    {
      question: 'Wo finde ich mein Ticket?',
      answer:
        '<p>Unter <b>Meine Tickets</b>, auch ohne Netz. Am Einlass genügt der Code auf dem Telefon.</p>',
    },
    {
      question: 'Kann ich ein Ticket zurückgeben?',
      answer:
        '<p>Ein gekauftes Ticket lässt sich nicht zurückgeben, aber weitergeben: Es gilt für die Person, die es zeigt.</p><p>Fällt eine Vorstellung aus, kommt das Geld von selbst zurück.</p>',
    },
    {
      question: 'Wie lange sind meine Plätze reserviert?',
      answer: '<p>Zehn Minuten. Die Uhr läuft mit, sobald Plätze im Warenkorb liegen.</p>',
    },
    {
      question: 'Wer bekommt eine Ermäßigung?',
      answer:
        '<ul><li>Schülerinnen, Schüler und Studierende unter 27</li><li>Menschen mit Schwerbehinderung und ihre Begleitung</li></ul><p>Bitte den Nachweis zum Einlass mitbringen.</p>',
    },
    {
      question: 'Ich komme zu spät. Werde ich noch eingelassen?',
      answer:
        '<p>Meist in einer ruhigen Minute oder in der Pause. Das Personal am Einlass weiß, wann.</p>',
    },
    {
      question: 'Gibt es Plätze für Rollstühle?',
      answer:
        '<p>In jedem Saal. Im Saalplan sind sie eingezeichnet; die Begleitung sitzt daneben.</p>',
    },
  ],
  en: [
    {
      question: 'Where do I find my ticket?',
      answer:
        '<p>Under <b>My tickets</b>, also without a network. At the door the code on your phone is enough.</p>',
    },
    {
      question: 'Can I return a ticket?',
      answer:
        '<p>Tickets can’t be returned, but passed on: whoever shows one gets in.</p><p>If a performance is cancelled, the money comes back by itself.</p>',
    },
    {
      question: 'How long are my seats reserved?',
      answer: '<p>Ten minutes. A clock runs as soon as seats are in your cart.</p>',
    },
    {
      question: 'Who gets a discount?',
      answer:
        '<ul><li>Pupils, and students under 27</li><li>People with a severe disability, and whoever accompanies them</li></ul><p>Please bring proof to the door.</p>',
    },
    {
      question: 'I am late. Will you let me in?',
      answer:
        '<p>Mostly in a quiet minute, or in the interval. The staff at the door know when.</p>',
    },
    {
      question: 'Are there places for wheelchairs?',
      answer: '<p>In every hall. The seating plan shows them; your companion sits next to you.</p>',
    },
  ],
};
