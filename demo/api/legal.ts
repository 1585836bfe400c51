/*
 * Serves the legal texts and the questions in the language of the request. Terms and privacy
 * policy are read from HTML files, the questions come from a module.
 */
import { readFileSync } from 'node:fs';
import { LegalText } from '../../src/store/model/legal';
import { Address } from '../contract';
import { questions } from '../legal/questions';
import { Language } from '../season/programme';

export const legalAddresses: Address[] = [
  {
    at: 'GET /saleschannels/termsandconditions',
    type: 'termsandconditions',
    query: 'salesChannelKey',
    answer: ({ language }) => readText('terms', language),
  },
  {
    at: 'GET /saleschannels/privacypolicy',
    type: 'privacypolicy',
    query: 'salesChannelKey',
    answer: ({ language }) => readText('privacy', language),
  },
  {
    at: 'GET /saleschannels/faq',
    type: 'faq',
    query: 'salesChannelKey',
    answer: ({ language }) => questions[language],
  },
];

/**
 * The path starts at the working directory, so the process has to run from the folder above demo.
 * Reading anew for each request shows edits without a restart; a file that is not there throws.
 */
const readText = (name: string, language: Language): LegalText => ({
  legalText: readFileSync(`demo/legal/${name}.${language}.html`, 'utf8'),
});
