// The hosted card fields of the demo platform: the interface of the card processor's script, with
// plain frames. Any card with a right check digit is taken; its last digits decide what becomes of
// the order (see demo/accounts/cards.ts). One that ends in 0259 takes its time here, too.
(() => {
  const MONTHS = Array.from({ length: 12 }, (_, month) => String(month + 1).padStart(2, '0'));
  const YEARS = Array.from({ length: 10 }, (_, year) => String(new Date().getFullYear() + year));
  const OPTIONS = { cardexpiremonth: MONTHS, cardexpireyear: YEARS };
  // The first digit of the card number decides the type. Any other digit gives undefined, which
  // judge refuses unless it is listed as supported.
  const TYPES = { 3: 'D', 4: 'V', 5: 'M' };
  const PLACEHOLDERS = { cardpan: '4242 4242 4242 4242', cardcvc2: '123' };
  const SLOW = 6000;

  const Language = {
    de: {
      cardpan: 'Kartennummer',
      cardcvc2: 'Prüfnummer',
      cardexpiremonth: 'Monat',
      cardexpireyear: 'Jahr',
    },
    en: {
      cardpan: 'Card number',
      cardcvc2: 'Security code',
      cardexpiremonth: 'Month',
      cardexpireyear: 'Year',
    },
  };

  // The field's own style comes after the default one and so wins where both set the same
  // property.
  function describeField(name, { type, style = '', maxlength = '23' }, defaultStyle, label) {
    const kind = type === 'select' ? 'select' : 'input';
    const shared = `aria-label="${label}" style="${defaultStyle[kind]};${style}"`;
    const field =
      kind === 'select'
        ? `<select ${shared}>${OPTIONS[name].map((value) => `<option>${value}</option>`).join('')}</select>`
        : `<input ${shared} type="${type}" inputmode="numeric" maxlength="${maxlength}" placeholder="${PLACEHOLDERS[name]}">`;
    return `<!doctype html><style>body { margin: 0 }</style>${field}`;
  }

  // The Luhn check: from the right every second digit is doubled, less 9 if it exceeds 9, and the
  // sum must be a multiple of ten. The number in the placeholder gives 8 × 2 + 8 × 8 = 80. No
  // digits at all would pass with 0, so judge looks at the length first.
  const hasCheckDigit = (digits) =>
    [...digits].reverse().reduce((sum, digit, index) => {
      const value = Number(digit) * (index % 2 ? 2 : 1);
      return sum + (value > 9 ? value - 9 : value);
    }, 0) %
      10 ===
    0;

  class HostedIFrames {
    constructor({ fields, defaultStyle, autoCardtypeDetection, language = Language.en }, request) {
      if (!request.hash) throw new Error('The request is not signed');
      this.supported = autoCardtypeDetection.supportedCardtypes;
      this.frames = {};
      for (const [name, field] of Object.entries(fields)) {
        // A field without a selector gets no frame, and isComplete doesn't wait for it.
        if (!field.selector) continue;
        const frame = document.createElement('iframe');
        const size = { ...defaultStyle.iframe, ...field.iframe };
        Object.assign(frame.style, { border: 0, display: 'block', ...size });
        frame.title = language[name];
        // A srcdoc document has the origin of the page, which lets read look into the frame.
        frame.srcdoc = describeField(name, field, defaultStyle, language[name]);
        document.getElementById(field.selector).replaceChildren(frame);
        this.frames[name] = frame;
      }
      // The listener has to wait for the load, as the frame's document isn't there before. An
      // emptied field reports undefined as the type.
      this.frames.cardpan.addEventListener('load', ({ target }) =>
        target.contentDocument.addEventListener('input', () =>
          autoCardtypeDetection.callback(TYPES[this.read('cardpan')[0]]),
        ),
      );
    }

    /**
     * Blanks and other signs are dropped, so the number may be typed in groups.
     */
    read(name) {
      const field = this.frames[name].contentDocument.querySelector('input, select');
      return field.value.replace(/\D/g, '');
    }

    isComplete() {
      return Object.keys(this.frames).every((name) => this.read(name));
    }

    creditCardCheck(callback) {
      const cardpan = this.read('cardpan');
      const answer = this.judge(cardpan);
      // The callback is the name of a global function, looked up when the time is over. The answer
      // is settled before the wait, so later typing doesn't change it.
      setTimeout(() => window[callback](answer), cardpan.endsWith('0259') ? SLOW : 500);
    }

    judge(cardpan) {
      const cardtype = TYPES[cardpan[0]];
      const refuse = (errorcode) => ({ status: 'INVALID', errorcode });
      if (cardpan.length < 14 || !hasCheckDigit(cardpan) || !this.supported.includes(cardtype))
        return refuse('1078');
      // Months count from 0 in a Date, so "05" means the first of June: a card is good until its
      // month is over. "12" rolls over into January of the next year.
      const month = new Date(this.read('cardexpireyear'), this.read('cardexpiremonth'));
      if (month < new Date()) return refuse('33');
      if (this.read('cardcvc2').length < 3) return refuse('1079');
      // Only the first six and last four digits are shown: 4242424242424242 becomes
      // 424242xxxxxx4242, with six crosses for any length.
      return {
        status: 'VALID',
        cardtype,
        pseudocardpan: `94${Date.now()}`,
        truncatedcardpan: cardpan.replace(/^(.{6}).*(.{4})$/, '$1xxxxxx$2'),
      };
    }
  }

  window.Payone = { ClientApi: { HostedIFrames, Language } };
})();
