/*
 * Turns a header value into what is drawn in its place, by a switch on its type. The `done` and
 * `exit` buttons call `onExit` themselves, a custom node receives it as `closeModal` and decides
 * when to call it, and a title only shows text.
 */
import { StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { touchSlop } from '../theme/touchSlop';
import { HeaderExit } from './HeaderExit';
import { HeaderText } from './HeaderText';
import type { HeaderValue } from './HeaderValue';

type Props = {
  item?: HeaderValue;
  textAlign: 'left' | 'center' | 'right';
  /** Closes the sheet and tells its owner. */
  onExit: () => void;
};

/** One of the three places in a sheet's header. */
export const HeaderItem = ({ item, textAlign, onExit }: Props) => {
  switch (item?.type) {
    case 'done':
      return (
        <Touchable
          accessibilityRole="button"
          disabled={item.disabled}
          hitSlop={touchSlop(18)}
          onPress={() => {
            // The owner gets the result before the sheet is told to close; if this throws, the
            // sheet isn't closed.
            item.onDone();
            onExit();
          }}
          style={styles.done}
        >
          <HeaderText style={{ textAlign, color: item.disabled ? colorsV2.gray40 : colorsV2.red100 }}>
            {t('Done')}
          </HeaderText>
        </Touchable>
      );
    case 'node':
      return item.render({ closeModal: onExit });
    case 'title':
      // On a small phone a few words fill both lines.
      return <HeaderText largest={1.1}>{item.text}</HeaderText>;
    case 'exit':
      return <HeaderExit onExit={onExit} />;
    // Without an item there is no type, and the place stays empty.
    case undefined:
      return null;
  }
};

const styles = StyleSheet.create({ done: { width: 75 } });
