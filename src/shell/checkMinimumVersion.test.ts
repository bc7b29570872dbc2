/*
 * Feeds `checkMinimumVersion` a faked server answer and checks whether it sends the person to the
 * upgrade page, with the parsed answer as params.
 */
import { navigate } from '#/core/routes/navigationRef';
import { checkMinimumVersion } from './checkMinimumVersion';

jest.mock('#/core/routes/navigationRef', () => ({ navigate: jest.fn() }));

// Versions compare part by part as numbers: 1.9.3 is below 1.10 because 9 is less than 10, and
// 1.10 equals 1.10.0. A 426 answer is still read, and an unusable one leads nowhere.
test.each<[string, string | undefined, boolean, number?]>([
  ['1.9.3', '{"minVersion":"1.10"}', true],
  ['1.10', '{"minVersion":"1.10.1"}', true],
  ['1.10', '{"minVersion":"1.10.1"}', true, 426],
  ['1.10', '{"minVersion":"1.10.0"}', false],
  ['2.0', '{"minVersion":"1.10.1"}', false],
  ['', '{"minVersion":"1.10"}', false],
  ['1.0', '{"minVersion":""}', false],
  ['1.0', '{}', false],
  ['1.0', '<html>', false],
  ['1.0', undefined, false],
])('version %s, and the server says %s', async (installed, answer, mustUpgrade, status = 200) => {
  global.fetch = async () => {
    if (!answer) throw new TypeError('Network request failed');
    return new Response(answer, { status });
  };
  await checkMinimumVersion(installed);
  expect(jest.mocked(navigate).mock.calls).toEqual(
    mustUpgrade ? [['UPGRADE_APP', { minMobile: JSON.parse(answer ?? '') }]] : [],
  );
  // The mock is shared by all cases, so its calls must not carry over.
  jest.mocked(navigate).mockClear();
});
