/*
 * Plays leaving and returning as window events: a `pageshow` reloads only if the page was
 * `persisted`, and leaving blanks the body.
 */
import { reloadApp } from './initial-href';

it('leaves nothing of the last user to come back to', () => {
  vi.spyOn(window.location, 'assign').mockReturnValue();
  const reload = vi.spyOn(window.location, 'reload').mockReturnValue();
  reloadApp();
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: false }));
  expect(reload).not.toHaveBeenCalled();
  window.dispatchEvent(new Event('pagehide'));
  expect(document.body.hidden).toBe(true);
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
  expect(reload).toHaveBeenCalled();
  // Undone by hand, as restoreAllMocks() restores only the spies.
  document.body.hidden = false;
  vi.restoreAllMocks();
});
