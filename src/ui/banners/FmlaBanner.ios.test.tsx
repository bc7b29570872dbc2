/*
 * Calls `FmlaBanner` as a hook for a signed-in person against a test backend, and looks at the
 * element it returns without drawing it. The defaults of `show` make up a case in which the
 * message appears, so each test changes just what should matter.
 */
import { waitFor } from '@testing-library/react-native';
import { FeatureFlag, QualifiesForFmla } from '#/core/api/schema.generated';
import { alice, tom } from '#testing/people';
import { renderHookAs } from '#testing/renderHookAs';
import { startBackend } from '#testing/startPhone';
import { FmlaBanner } from './FmlaBanner';

interface Wishes {
  email?: string;
  hasOrganisation?: boolean;
  qualifiesForFmlaId?: QualifiesForFmla | null;
  /** What the organisation has set otherwise. */
  config?: object;
}

/**
 * `absence` collects what the other names leave over, here `qualifiesForFmlaId`. Spread last, it
 * replaces `Maybe` even when it is null.
 */
async function show({ email = tom, hasOrganisation = true, config, ...absence }: Wishes) {
  const backend = startBackend();
  // The organisation is changed before the hook runs, so that the first answer already carries the
  // wished settings.
  const { orgId } = backend.find.member(email);
  const changes = { fmlaMessageToEmployee: 'Talk to HR', ...config };
  Object.assign(backend.district.get('Organization', orgId).config, changes);
  const originalAbsence = { qualifiesForFmlaId: QualifiesForFmla.Maybe, ...absence };
  const banner = await renderHookAs(
    email,
    () => FmlaBanner({ orgId: hasOrganisation ? orgId : null, originalAbsence }),
    { backend },
  );
  // Waits until no query is loading. Without this a missing text could just mean that the answer
  // hasn't come yet, and the cases that expect no banner would pass too early.
  await waitFor(() => {
    const queries = [...banner.client.getObservableQueries()];
    expect(queries.filter((query) => query.getCurrentResult().loading)).toEqual([]);
  });
  return { text: banner.result.current?.props.text, asked: banner.asked };
}

test.each([QualifiesForFmla.Yes, QualifiesForFmla.Maybe])(
  'an employee whose absence qualifies (%s) reads the message',
  async (qualifiesForFmlaId) => {
    expect((await show({ qualifiesForFmlaId })).text).toBe('Talk to HR');
  },
);

test.each([
  ['an administrator', { email: alice }],
  ['a denied absence', { qualifiesForFmlaId: QualifiesForFmla.Denied }],
  ['an absence without an answer', { qualifiesForFmlaId: null }],
  ['an organisation that gives no alert', { config: { alertUserOfPossibleFmla: false } }],
  ['an organisation without the feature', { config: { featureFlags: [FeatureFlag.UseTimeTrackingV_2] } }],
  ['an organisation without a message', { config: { fmlaMessageToEmployee: '' } }],
])('%s sees none', async (_, changes) => {
  // One request went out in each of these cases, so the banner is missing because of the
  // conditions and not because nothing was asked.
  const { text, asked } = await show(changes);
  expect(asked).toHaveLength(1);
  expect(text).toBeUndefined();
});

test('without an organisation nothing is asked', async () => {
  expect(await show({ hasOrganisation: false })).toEqual({ text: undefined, asked: [] });
});
