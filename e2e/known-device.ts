/** What the device keeps once the onboarding is over, as the app's storage has it. */
const INTRO_SEEN = {
  name: 'app',
  version: 2,
  stores: [
    {
      name: '_ionickv',
      autoIncrement: false,
      records: [{ key: 'intro-shown', value: true }],
      indexes: [],
    },
    { name: 'local-forage-detect-blob-support', autoIncrement: false, records: [], indexes: [] },
  ],
};

/** The device of somebody who has been here before: the app opens without its onboarding. */
export const knownDevice = (origin: string) => ({
  cookies: [],
  origins: [{ origin, localStorage: [], indexedDB: [INTRO_SEEN] }],
});
