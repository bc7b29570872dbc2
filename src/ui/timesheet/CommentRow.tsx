/*
 * Draws one comment in a swipeable row: the name and the comment's age on one line, the contents
 * below. The age is worked out while rendering, so it stands still until something renders the row
 * again.
 */
import { formatDistanceToNow } from 'date-fns';
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { SwipeableRow } from '../lists/SwipeableRow';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';

type Props = {
  name: string;
  contents: string;
  /** Missing while the comment waits for what it belongs to. */
  timestamp?: Date;
  /** What can be done with it. */
  items?: ComponentProps<typeof SwipeableRow>['items'];
};

/**
 * Without `items` the row is still a `SwipeableRow`, with an empty list that is new at each
 * render.
 */
export const CommentRow = ({ name, contents, timestamp, items = [] }: Props) => (
  <SwipeableRow items={items}>
    <View style={styles.comment}>
      <View style={styles.line}>
        <Text style={[styles.text, styles.name]}>{name}</Text>
        <Text style={styles.time}>{timestamp ? `${formatDistanceToNow(timestamp)} ${t('ago')}` : 'N/A'}</Text>
      </View>
      <Text style={styles.text}>{contents}</Text>
    </View>
  </SwipeableRow>
);

/**
 * Only the name may shrink, so a long one wraps and the age keeps its width. The age has the line
 * height of the name, 21, despite its smaller font, so that the two stand level.
 */
const styles = StyleSheet.create({
  comment: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray30,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(21), color: colorsV2.deepBlue100 },
  name: { flexShrink: 1, fontWeight: 'bold' },
  time: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(21), color: colorsV2.deepBlue40 },
});
