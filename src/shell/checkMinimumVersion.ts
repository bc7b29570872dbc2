import type { RequestError } from '#/core/api/errors';
import { get } from '#/core/api/post';
import { navigate } from '#/core/routes/navigationRef';
import { UPGRADE_APP } from '#/core/routes/routeNames';
import { settings } from '#/core/settings';
import { appVersion } from '#/device/deviceInfo';
import type { MinMobile } from '#/features/signIn';

/** Sends people to the upgrade page when the server no longer serves this version. Without an answer nothing happens. */
export async function checkMinimumVersion(installedVersion = appVersion) {
  try {
    const { answer: minMobile } = await get<MinMobile | undefined>(`${settings.SERVER_URI}/version/minMobile`).catch(
      // A server may refuse an old app and say in the same answer which one it wants.
      (error: RequestError) => ({ answer: error.answer as MinMobile | undefined }),
    );
    if (minMobile?.minVersion && isLower(installedVersion, minMobile.minVersion)) navigate(UPGRADE_APP, { minMobile });
  } catch {
    // The next start asks again.
  }
}

const numbersOf = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10));

/** Compares number by number. What can't be compared isn't lower. */
function isLower(version: string, minimum: string) {
  const numbers = numbersOf(version);
  for (const [index, wanted] of numbersOf(minimum).entries()) {
    const number = numbers[index] ?? 0;
    if (number !== wanted) return number < wanted;
  }
  return false;
}
