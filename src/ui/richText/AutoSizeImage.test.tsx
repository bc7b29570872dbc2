/*
 * Checks that `AutoSizeImage` settles on the right size when the platform reports a picture's size
 * according to how large it is drawn. `load` plays the platform: it fires load events until the
 * drawn style stops changing, and counts them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { AutoSizeImage } from './AutoSizeImage';

const SCALE = 3;

/** Answers as an iPhone, which reads a picture no larger than it is drawn, until nothing changes any more. */
const load = (width: number, height: number) => {
  const drawn = () => StyleSheet.flatten(screen.UNSAFE_getByType(Image).props.style);
  let reads = 0;
  for (let before = {}; JSON.stringify(before) !== JSON.stringify(drawn()); reads++) {
    before = drawn();
    // For 1200 by 800 in a room of 300, the first style is 300 by 1, so the part is max(900 /
    // 1200, 3 / 800) = 0.75 and the answer is 900 by 600. That makes the style 300 by 200, and the
    // second read changes nothing.
    const part = Math.min(1, Math.max((drawn().width * SCALE) / width, (drawn().height * SCALE) / height));
    const source = { width: Math.round(width * part), height: Math.round(height * part) };
    fireEvent(screen.UNSAFE_getByType(Image), 'load', { nativeEvent: { source } });
  }
  return { ...drawn(), reads };
};

test.each([
  ['larger than the room', [1200, 800], { width: 300, height: 200 }],
  ['smaller', [120, 80], { width: 120, height: 80 }],
])(
  'a picture that is %s is read once to find its size, and once to be drawn',
  (_name, [width = 0, height = 0], size) => {
    render(<AutoSizeImage src="https://velmora.test/school.png" />);
    // Nothing is drawn until the room's width is known, and no layout happens by itself in a test.
    fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 300, height: 0 } } });
    expect(load(width, height)).toEqual({ ...size, reads: 2 });
  },
);
