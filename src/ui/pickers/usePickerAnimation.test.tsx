/*
 * Drives both picker hooks through `renderHook` and reads the panel's offset and the calls to the
 * keyboard. Where an offset is compared after a move, `settle` first runs the fake clock on, as
 * the spring needs time to arrive.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Keyboard } from 'react-native';
import { isIos } from '#/core/platform';
import { UrgentPostsContext } from '#/core/unread/contexts';
import { usePickerAnimation } from './usePickerAnimation';
import { useStatefulPickerAnimation } from './useStatefulPickerAnimation';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Read sooner than this, the offset could still be on its way.
 */
const settle = () => act(() => jest.advanceTimersByTime(2000));

const post = { __typename: 'UserPost', id: '1', title: 'Snow day', color: null, org: null } as never;
const UrgentPosts = ({ children }: PropsWithChildren) => (
  <UrgentPostsContext.Provider value={[post]}>{children}</UrgentPostsContext.Provider>
);

test('below urgent posts a panel rises less, and toggles by what it shows', () => {
  const rise = (wrapper?: typeof UrgentPosts) => {
    const { result } = renderHook(() => usePickerAnimation(), { wrapper });
    const hidden = result.current.pickerPopupRef.get();
    act(() => result.current.togglePickerAnimation());
    settle();
    const shown = result.current.pickerPopupRef.get();
    // Without an argument the toggle asks for the opposite of the visibility flag, and moving the
    // panel leaves that flag alone. If it weren't set here, the second call would ask to show the
    // panel again.
    act(() => result.current.togglePickerVisibility(true));
    act(() => result.current.togglePickerAnimation());
    settle();
    expect(result.current.pickerPopupRef.get()).toBe(hidden);
    return shown;
  };
  // The offset counts from the top, so the panel under urgent posts has the smaller one and the
  // difference is positive.
  expect(rise() - rise(UrgentPosts)).toBe(isIos ? 88 : 60);
});

test('a panel that rises puts the keyboard away, which would cover it', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const { result } = renderHook(() => usePickerAnimation());
  act(() => result.current.togglePickerAnimation(false));
  expect(dismiss).not.toHaveBeenCalled();
  act(() => result.current.togglePickerAnimation(true));
  expect(dismiss).toHaveBeenCalled();
});

test('a picker state that shows the panel moves it in the iOS look alone', () => {
  const { result } = renderHook(() => useStatefulPickerAnimation('none', (state) => state !== 'none'));
  const hidden = result.current.pickerPopupRef.get();
  act(() => result.current.setPickerState('schoolYear'));
  settle();
  expect(result.current.isPickerVisible).toBe(true);
  // Off iOS `setPickerState` changes the state alone, so the offset still equals `hidden` and the
  // comparison is false.
  expect(result.current.pickerPopupRef.get() < hidden).toBe(isIos);
});
