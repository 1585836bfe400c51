// A video site in small: a picture of every video, and a player for other pages. The vendor with
// whom a house may keep its videos lends the same player, and tells what it has.
import { IncomingMessage } from 'node:http';
import { readFileReply } from '../files';
import { drawPicture } from '../pictures/pictures';
import { json, Reply } from '../reply';
import { VIDEO_ACCOUNT } from '../season/partners';
import { Language } from '../season/programme';
import { season } from '../season/season';

/** The id names the poster; a number behind it tells further videos of the same event apart. */
const VIDEO = /^\/videos\/(?:embed|vi)\/([a-z]+)-(\d+)(?:-(\d))?(\/hqdefault\.jpg)?$/;

const { accountId, playerId, policyKey } = VIDEO_ACCOUNT;
const PLAYBACK = `/videos/playback/v1/accounts/${accountId}/videos`;
const PLAYER = `/videos/players/${accountId}/${playerId}_default/index.min.js`;

export async function answerVideo(
  { headers }: IncomingMessage,
  path: string,
  query: URLSearchParams,
): Promise<Reply | undefined> {
  const language = headers['accept-language']?.startsWith('de') ? 'de' : 'en';
  if (path === PLAYER) return readFileReply('demo/videos', 'vendor-player.js');
  if (path === PLAYBACK) {
    if (headers['bcov-policy'] !== policyKey)
      return json([{ error_code: 'INVALID_POLICY_KEY' }], 401);
    return json({ videos: listVideos(query.get('q') ?? '', language) });
  }
  const [, genre, id, part = '', isPicture] = VIDEO.exec(path) ?? [];
  const picture = `/pictures/${genre}-${id}${part}.svg`;
  const body = drawPicture(picture);
  if (isPicture) return body ? { type: 'image/svg+xml', body } : undefined;
  const event = season[language].events.find((known) => known.id === Number(id));
  const page = await readFileReply('demo/videos', 'player.html');
  if (!event || !page) return undefined;
  const { name, hostName = '', subtitle = '' } = event.basicEventInfo;
  const texts: Record<string, string> = { language, name, hostName, subtitle, picture };
  return {
    ...page,
    body: `${page.body}`.replace(/\{\{ ?(\w+) ?\}\}/g, (_, key: string) => texts[key]),
  };
}

/** The question is "id:opera-1 id:opera-2". */
function listVideos(question: string, language: Language) {
  const asked = question.split(' ').map((part) => part.replace('id:', ''));
  return season[language].events.flatMap(({ basicEventInfo: { name }, eventDetails }) =>
    (eventDetails?.videos ?? [])
      .filter(({ videoId }) => asked.includes(videoId))
      .map(({ videoId: id }) => ({ id, name, poster: `/videos/vi/${id}/hqdefault.jpg` })),
  );
}
