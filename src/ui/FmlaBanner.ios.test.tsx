/*
 * Checks who gets to read an organisation's FMLA message. `show` runs FmlaBanner in a session
 * against a fake server and returns the text it would display, with the requests it made. Its
 * defaults meet every condition, so each case that expects no message changes just one thing.
 */
import { act } from '@testing-library/react-native';
import { fakeServer } from '#/core/api/fakeServer';
import { FeatureFlag, QualifiesForFmla } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import { FmlaBanner } from './FmlaBanner';

const config = {
  id: '7',
  __typename: 'OrganizationConfig',
  featureFlags: [FeatureFlag.UseFmlaAbsenceReasons],
  fmlaMessageToEmployee: 'Talk to HR',
  alertUserOfPossibleFmla: true,
};

/**
 * The casts widen the defaults, so that a case may pass null or another value. Whatever else a
 * case passes is laid over the organisation's config.
 */
const show = async ({
  interfaceType = UserInterfaceType.EMPLOYEE_TYPE as UserInterfaceType,
  orgId = '1000' as string | null,
  qualifiesForFmlaId = QualifiesForFmla.Maybe as QualifiesForFmla | null,
  ...changes
}) => {
  const requests = fakeServer((request) =>
    answerTo(request, {
      organization: { byId: { id: '1000', __typename: 'Organization', config: { ...config, ...changes } } },
    }),
  );
  // FmlaBanner is called as a plain function, like a hook, so the result is the element it returns
  // and the text can be read from its props.
  const banner = renderWithSession(() => FmlaBanner({ orgId, originalAbsence: { qualifiesForFmlaId } }), {
    user: { interfaceType },
  });
  // Gives the answer time to arrive and be rendered. The cases without a message have no text they
  // could wait for.
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  return { text: banner.result.current?.props.text, requests };
};

test.each([QualifiesForFmla.Yes, QualifiesForFmla.Maybe])(
  'an employee whose absence qualifies (%s) reads the message',
  async (qualifiesForFmlaId) => {
    expect((await show({ qualifiesForFmlaId })).text).toBe('Talk to HR');
  },
);

test.each([
  ['an administrator', { interfaceType: UserInterfaceType.ADMIN_TYPE }],
  ['a denied absence', { qualifiesForFmlaId: QualifiesForFmla.Denied }],
  ['an absence without an answer', { qualifiesForFmlaId: null }],
  ['an organisation that gives no alert', { alertUserOfPossibleFmla: false }],
  ['an organisation without the feature', { featureFlags: [FeatureFlag.UseTimeTrackingV_2] }],
  ['an organisation without a message', { fmlaMessageToEmployee: '' }],
])('%s sees none', async (_, changes) => {
  const { text, requests } = await show(changes);
  // The config was asked for, so the missing text does not come from a request that was never
  // made.
  expect(requests).toHaveLength(1);
  expect(text).toBeUndefined();
});

test('without an organisation nothing is asked', async () => {
  expect(await show({ orgId: null })).toEqual({ text: undefined, requests: [] });
});
