import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';

const GREATEST_SIDE = 160;
const STEP = 2;

/** Reads a picture and makes it small enough for a logo. Answers `undefined` if the file isn't a picture. */
export async function readPicture(file: Blob): Promise<HTMLCanvasElement | undefined> {
  const picture = await createImageBitmap(file).catch(() => undefined);
  const small = picture && drawWithin(picture, GREATEST_SIDE);
  picture?.close();
  return small;
}

/** Makes a JPEG file. JPEG has no transparency, so transparent parts get the colour `ground`. */
export function toLogo(picture: HTMLCanvasElement, ground?: string): string {
  let bound = GREATEST_SIDE;
  let logo: string;
  do {
    logo = drawWithin(picture, bound, ground).toDataURL('image/jpeg');
    bound -= STEP;
  } while (logo.length > InternalAckPageSettings.LOGO_IMAGE_MAXIMUM_SIZE_IN_BITS);
  return logo;
}

export function isTransparent(picture: HTMLCanvasElement): boolean {
  const { data } = picture.getContext('2d')!.getImageData(0, 0, picture.width, picture.height);
  return data.some((value, index) => index % 4 === 3 && value < 255);
}

/** Never makes the picture larger. */
function drawWithin(source: ImageBitmap | HTMLCanvasElement, bound: number, ground?: string): HTMLCanvasElement {
  const scale = Math.min(1, bound / Math.max(source.width, source.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.floor(source.width * scale));
  canvas.height = Math.max(1, Math.floor(source.height * scale));
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  if (ground) {
    context.fillStyle = ground;
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  context.drawImage(source, 0, 0, canvas.width, canvas.height);
  return canvas;
}
