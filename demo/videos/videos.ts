// A video site in small: a picture of every video, and a player for other pages.
import { IncomingMessage } from 'node:http';
import { readFileReply } from '../files';
import { drawPicture } from '../pictures/pictures';
import { Reply } from '../reply';
import { season } from '../season/season';

/** The id names the poster; a number behind it tells further videos of the same event apart. */
const VIDEO = /^\/videos\/(?:embed|vi)\/([a-z]+)-(\d+)(?:-(\d))?(\/hqdefault\.jpg)?$/;

export async function answerVideo(
  { headers }: IncomingMessage,
  path: string,
): Promise<Reply | undefined> {
  const [, genre, id, part = '', isPicture] = VIDEO.exec(path) ?? [];
  const picture = `/pictures/${genre}-${id}${part}.svg`;
  const body = drawPicture(picture);
  if (isPicture) return body ? { type: 'image/svg+xml', body } : undefined;
  const language = headers['accept-language']?.startsWith('de') ? 'de' : 'en';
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
