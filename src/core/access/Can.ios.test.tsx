/*
 * Renders Can with each pairing of permission and `not`, expecting the text only where the two
 * differ.
 */
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { startPhone } from '#testing/startPhone';
import { Can } from './Can';

const { store } = startPhone({ stored: { user: { userAccess: { permissionsByOrg: [], isSysAdmin: false } } } });

test.each([
  [true, false, 'shown'],
  [false, false, undefined],
  [true, true, undefined],
  [false, true, 'shown'],
])('who may: %s, with `not`: %s', (may, not, expected) => {
  const text = 'shown';
  const { toJSON } = render(
    <Provider store={store}>
      <Can do={() => may} not={not}>
        {text}
      </Can>
    </Provider>,
  );
  // When Can returns null, toJSON gives null too, and the optional chain ends in the undefined
  // expected for hidden children.
  expect([toJSON()].flat()[0]?.children?.[0]).toBe(expected);
});
