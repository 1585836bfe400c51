/** A sheet is called by its heading, unless it was given a name. */
export function nameSheet(sheet: HTMLIonModalElement): void {
  const dialog = sheet.shadowRoot?.querySelector('[role="dialog"]');
  const heading = sheet.querySelector('h1, ion-title, h2')?.textContent?.trim();
  if (dialog && heading && !dialog.hasAttribute('aria-label'))
    dialog.setAttribute('aria-label', heading);
}
