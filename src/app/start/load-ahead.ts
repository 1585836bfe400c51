import { components as eventPages } from '../../event/page/components';
import { editionScreen } from '../routes/edition-screen';

const SCREENS = [
  { path: /\/performances\/\d+(\/\d+)?$/, load: editionScreen(eventPages) },
  { path: /\/seatplan\/\d+\/\d+$/, load: () => import('../../seatplan/plan/seatplan.page') },
];

/** What a link opens is on its way while the app itself still starts. */
export function loadAhead(path: string): void {
  const screen = SCREENS.find((each) => each.path.test(path));
  if (screen) void Promise.all([import('./all-effects'), screen.load()]).catch(() => undefined);
}
