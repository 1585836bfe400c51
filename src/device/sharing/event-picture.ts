import { EventItem } from '../../store/model/event';

/** A browser opens its share dialog only for so long after the tap. */
const PICTURE_TIMEOUT = 3000;

/** The address of the picture that goes along with an event. */
export const pictureOf = ({ basicEventInfo: { largeFull, full } }: EventItem): string | undefined =>
  largeFull?.src || full?.src;

/** As JPEG, which every app takes. Where it can't be had, the event is shared without it. */
export async function fetchPicture(event: EventItem): Promise<File | undefined> {
  const address = pictureOf(event);
  if (!address) return undefined;
  try {
    const response = await fetch(address, {
      // The copy that the page shows was loaded without asking whether it may be read.
      cache: 'reload',
      signal: AbortSignal.timeout(PICTURE_TIMEOUT),
    });
    const picture = await toJpeg(await response.blob());
    return new File([picture], `event-${event.id}.jpg`, { type: picture.type });
  } catch {
    return undefined;
  }
}

async function toJpeg(content: Blob): Promise<Blob> {
  const picture = new Image();
  picture.src = URL.createObjectURL(content);
  try {
    await picture.decode();
    const canvas = document.createElement('canvas');
    [canvas.width, canvas.height] = [picture.naturalWidth, picture.naturalHeight];
    const context = canvas.getContext('2d')!;
    // What is transparent would turn black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0);
    return await new Promise((resolve, reject) =>
      canvas.toBlob(
        (blob) => (blob ? resolve(blob) : reject(new Error('Too large'))),
        'image/jpeg',
      ),
    );
  } finally {
    URL.revokeObjectURL(picture.src);
  }
}
