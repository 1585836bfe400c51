/** A sheet is called by its heading, unless it was given a name. */
export function nameSheet(sheet: HTMLIonModalElement): void {
  const dialog = sheet.shadowRoot?.querySelector('[role="dialog"]');
  const heading = findHeading(sheet);
  if (dialog && heading && !dialog.hasAttribute('aria-label'))
    dialog.setAttribute('aria-label', heading);
}

/** A menu without a heading is called like the button that opened it. */
export function nameMenu(menu: HTMLIonPopoverElement, opener?: string): void {
  menu.role = 'dialog';
  menu.ariaLabel = findHeading(menu) || opener || null;
}

/** What the button is called that was tapped. It can only be told during the tap. */
export function findName(tap?: Event): string | undefined {
  // The kit's buttons have one inside, which takes over their label, but not their words.
  const buttons = (tap?.composedPath() ?? [])
    .filter((part) => part instanceof HTMLElement)
    .filter((part) => part.matches('button, ion-button'));
  return buttons.map((part) => part.ariaLabel || toLine(part.innerText)).find(Boolean);
}

const findHeading = (overlay: HTMLElement) =>
  toLine(overlay.querySelector('h1, ion-title, h2')?.textContent);

const toLine = (text?: string) => text?.trim().replace(/\s+/g, ' ');
