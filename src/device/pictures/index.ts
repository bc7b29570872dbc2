import { File } from 'expo-file-system';
import { ImageManipulator } from 'expo-image-manipulator';
import {
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { t } from '#/core/text';

export type PictureSource = 'camera' | 'gallery';

const options: ImagePickerOptions = { mediaTypes: 'images', allowsEditing: true, aspect: [1, 1], quality: 1 };

/** Lets the person take or choose a picture and cut a square out of it, which becomes so many pixels wide. */
export async function pickSquarePicture(source: PictureSource, side: number): Promise<Blob> {
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) {
    throw new Error(t('Velmora may not use the camera. Allow it in your phone’s settings.'));
  }
  const pick = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const [picked] = (await pick(options)).assets ?? [];
  if (!picked) throw new Error(t('No picture was chosen'));

  // iOS also lets people cut beyond the picture's edge, and then gives what there is.
  const whole = await ImageManipulator.manipulate(picked.uri).renderAsync();
  const cut = Math.min(whole.width, whole.height);
  const square = await ImageManipulator.manipulate(whole)
    .crop({ originX: (whole.width - cut) / 2, originY: (whole.height - cut) / 2, width: cut, height: cut })
    .resize({ width: side, height: side })
    .renderAsync();
  return new File((await square.saveAsync({ compress: 0.9 })).uri);
}
