/*
 * Has a file chosen through an input, draws its middle square on a canvas of the wanted size and
 * makes a JPEG of it; without a file it rejects before anything is drawn.
 */
import { t } from '#/core/text';
import type { PictureSource } from './index';

/** Nobody can draw a frame here: the square is cut out of the picture's middle. */
export async function pickSquarePicture(source: PictureSource, side: number): Promise<Blob> {
  const picture = await createImageBitmap(await pickFile(source));
  const { width, height } = picture;
  const cut = Math.min(width, height);
  const canvas = new OffscreenCanvas(side, side);
  // Of 400 by 300 pixels, the 300 by 300 from x 50 and y 0 are taken and scaled to `side`.
  canvas.getContext('2d')?.drawImage(picture, (width - cut) / 2, (height - cut) / 2, cut, cut, 0, 0, side, side);
  const type = 'image/jpeg';
  return new File([await canvas.convertToBlob({ type, quality: 0.9 })], 'picture.jpg', { type });
}

const pickFile = (source: PictureSource) =>
  new Promise<File>((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    if (source === 'camera') input.capture = 'user';
    const answer = () => {
      const [file] = input.files ?? [];
      if (file) resolve(file);
      else reject(new Error(t('No picture was chosen')));
    };
    input.onchange = answer;
    // After a cancel the input has no file, so the same function rejects.
    input.oncancel = answer;
    input.click();
  });
