import { useEffect, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';

/** At the foot of a page: lifts what stands above it over the keyboard. */
export const KeyboardSpace = () => {
  const space = useRef<View>(null);
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { screenY } }) =>
      space.current?.measureInWindow((_x, y, _width, own) => setHeight(Math.max(0, y + own - screenY))),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return <View ref={space} collapsable={false} style={{ height }} />;
};
