import { FIRST_EDITION } from './load-config';

/** The first edition's look is in the page already. The one of another edition is a file of its own. */
export function loadTheme(edition: string): Promise<void> | undefined {
  if (edition === FIRST_EDITION) return undefined;
  const theme = document.createElement('link');
  theme.rel = 'stylesheet';
  theme.href = `theme-${edition}.css`;
  const settled = new Promise<void>((resolve) => {
    theme.onload = () => resolve();
    // In plain clothes is better than not at all.
    theme.onerror = () => resolve();
  });
  document.head.append(theme);
  const icon = document.querySelector('link[rel=icon]');
  icon?.setAttribute('href', `assets/images/icon-${edition}.svg`);
  return settled;
}
