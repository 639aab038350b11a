import { InternalAckPageSettings } from '@common/guest-portal/internal-ack-page-settings';

const GREATEST_SIDE = 160;
const STEP = 2;

type Drawing = ImageBitmap | HTMLCanvasElement;

/** Makes a picture of any size small enough for the portal; nothing of what is no picture. */
export async function toLogo(picture: Blob, ground = '#ffffff'): Promise<string | undefined> {
  const source = await createImageBitmap(picture).catch(() => undefined);
  if (!source) {
    return undefined;
  }
  // The photo itself is drawn once, and let go of at once.
  const small = drawWithin(source, GREATEST_SIDE, ground);
  source.close();
  let bound = GREATEST_SIDE;
  let logo = small.toDataURL('image/jpeg');
  while (logo.length > InternalAckPageSettings.LOGO_IMAGE_MAXIMUM_SIZE_IN_BITS) {
    bound -= STEP;
    logo = drawWithin(small, bound, ground).toDataURL('image/jpeg');
  }
  return logo;
}

/** Never enlarges. A JPEG knows nothing transparent: the ground shows through. */
function drawWithin(source: Drawing, bound: number, ground: string): HTMLCanvasElement {
  const scale = Math.min(1, bound / Math.max(source.width, source.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.floor(source.width * scale));
  canvas.height = Math.max(1, Math.floor(source.height * scale));
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  context.fillStyle = ground;
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(source, 0, 0, canvas.width, canvas.height);
  return canvas;
}
