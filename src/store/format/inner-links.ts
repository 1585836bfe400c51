/**
 * For links that lead to another place of the same text. That place gets a number: its id would be
 * taken for a part of the app. A link to nowhere is none.
 */
export function markInnerLinks(html: string): string {
  if (!/href\s*=\s*["']?#/i.test(html)) return html;
  // In a document that is only parsed no script runs and no picture loads.
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const places = [...body.querySelectorAll('[id], a[name]')];
  body.querySelectorAll('a[href^="#"]').forEach((link, index) => {
    const name = link.getAttribute('href')!.slice(1);
    const place = places.find((one) => namesOf(one).includes(name));
    if (place) link.setAttribute('href', `#place-${index}`);
    else link.removeAttribute('href');
    place?.classList.add(`place-${index}`);
  });
  return body.innerHTML;
}

/** Each as it is, and as an address may spell it: "für" is "f%C3%BCr" there. */
const namesOf = (place: Element): string[] =>
  [place.getAttribute('id'), place.getAttribute('name')].flatMap((name) =>
    name ? [name, encodeURI(name)] : [],
  );

/** Brings the reader there, with the focus. False for a link that leads out of its text. */
export function followInnerLink(link: HTMLAnchorElement): boolean {
  const [, place] = /^#(place-\d+)$/.exec(link.getAttribute('href') ?? '') ?? [];
  if (!place) return false;
  // Other texts on the screen number their places, too: the nearest one is meant.
  const text = link.closest(`:has(.${place})`);
  const target = text?.querySelector<HTMLElement>(`.${place}`);
  if (!target) return false;
  target.tabIndex = -1;
  target.focus({ preventScroll: true });
  target.scrollIntoView();
  return true;
}
