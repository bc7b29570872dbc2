/*
 * Lays out a line of a timesheet: the label on the left, then tags, value and arrow on the right,
 * and small lines below. The body is built first and then wrapped, in a touchable when there is an
 * action and in a plain view when there is none, so both look alike. Enlarged system text turns
 * the fixed line into one that wraps.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';
import { useTextGrowth } from '../useTextGrowth';
import { Tag, type TagVariant } from './Tag';

export type RowProps = {
  label: string;
  /** A text or a number stands there only when it isn't empty or zero. */
  value?: ReactNode;
  /** The whole row is pressed for it. */
  action?: () => void;
  /** Stand before the value. */
  tags?: readonly TagVariant[];
  /** A small line under the label, or under the value. */
  subtext?: { contents: string; alignment: 'left' | 'right' };
  /**
   * Small lines below the label, in the order given, with their values at the right edge.
   */
  subRows?: readonly { label: string; value: string }[];
  /** A heading: bold and larger. */
  notable?: boolean;
  hasBorderTop?: boolean;
  /**
   * Off here but on in `ScreenRow`. There the caller's props are spread after it, so a `false`, or
   * even an explicit `undefined`, takes the border away again.
   */
  hasBorderBottom?: boolean;
  /**
   * Matters only together with an `action`: a row without one has no arrow anyway.
   */
  hideArrow?: boolean;
  /** 0 lets the label take as many lines as it needs. */
  labelLines?: number;
  /**
   * Comes last in the label's styles, so it wins over those for a heading and for enlarged text.
   */
  labelStyleOverrides?: ComponentProps<typeof Text>['style'];
  /** May be animated. */
  valueStyleOverrides?: ComponentProps<typeof Animated.Text>['style'];
};

/** A line of a timesheet: what it is, and how much. */
export const Row = ({
  label,
  value,
  action,
  tags = [],
  subtext,
  subRows = [],
  notable = false,
  hasBorderTop = false,
  hasBorderBottom = false,
  hideArrow = false,
  labelLines = 1,
  labelStyleOverrides,
  valueStyleOverrides,
}: RowProps) => {
  const oneLine = useLineLimit(1);
  // A system scale of 1.3 lets the line wrap; one of 0.85 counts as 1 and keeps the usual layout.
  const isEnlarged = useTextGrowth() > 1;
  // A string or a number must stand inside a text, or React Native fails; an element is rendered
  // as it is. An empty string or a 0 must not slip through to the bare branch, where `!isPlain`
  // turns it into `false`, which renders nothing. The string "0" isn't empty and is shown.
  const isPlain = typeof value === 'string' || typeof value === 'number';
  // Shared by both wrappers below. Tags are keyed by their type, so a row can take a type only
  // once: two of the same would share a key.
  const content = (
    <>
      <View style={[styles.line, isEnlarged && styles.enlargedLine]}>
        <Text
          accessibilityRole={notable ? 'header' : undefined}
          numberOfLines={labelLines === 0 ? undefined : oneLine}
          style={[
            styles.text,
            isEnlarged ? styles.enlargedLabel : styles.label,
            notable && styles.notable,
            labelStyleOverrides,
          ]}
        >
          {label}
        </Text>
        <View style={[styles.right, isEnlarged && styles.enlargedRight]}>
          {tags.map((tag) => (
            <Tag key={tag.type} tag={tag} />
          ))}
          <View style={styles.valueColumn}>
            {isPlain && value ? (
              <Animated.Text style={[styles.text, styles.value, notable && styles.notable, valueStyleOverrides]}>
                {value}
              </Animated.Text>
            ) : (
              !isPlain && value
            )}
            {subtext?.alignment === 'right' && Boolean(subtext.contents) && (
              <Text style={[styles.small, styles.value]}>{subtext.contents}</Text>
            )}
          </View>
          {action && !hideArrow && (
            <MaterialIcon
              set={MATERIAL_ICON_SET}
              name="chevron-right"
              color={colorsV2.deepBlue40}
              size={getResponsiveValue(22)}
              style={styles.arrow}
            />
          )}
        </View>
      </View>
      {subtext?.alignment === 'left' && <Text style={styles.small}>{subtext.contents}</Text>}
      {subRows.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they have nothing else to be told apart by
        <View key={index} style={styles.line}>
          <Text style={[styles.small, styles.label]}>{row.label}</Text>
          <Text style={styles.small}>{row.value}</Text>
        </View>
      ))}
    </>
  );
  // The colour of the borders is part of `row`; the flags add the width, without which nothing is
  // drawn.
  const style = [styles.row, hasBorderTop && styles.top, hasBorderBottom && styles.bottom];
  // Without an action the row isn't announced as a button. The action is called without the press
  // event.
  return action ? (
    <Touchable accessibilityRole="button" onPress={() => action()} style={style}>
      {content}
    </Touchable>
  ) : (
    <View style={style}>{content}</View>
  );
};

/** A row among others of its kind. */
export const ScreenRow = (props: RowProps) => <Row hasBorderBottom {...props} />;

/** Between two sections. */
export const Separator = () => <View style={styles.separator} />;

/**
 * `label` has `flex: 1`, so it starts from no width and fills what the right side leaves.
 * `enlargedLabel` starts from the width of its text instead: only so can the line overflow and
 * wrap. The right side then has a line to itself, and `marginLeft: 'auto'` keeps it at the right
 * edge. The arrow's negative margin draws it a little into the row's padding.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(48),
    justifyContent: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderColor: colorsV2.gray30,
  },
  top: { borderTopWidth: 1 },
  bottom: { borderBottomWidth: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(10) },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colorsV2.deepBlue100 },
  label: { flex: 1 },
  notable: { fontSize: getResponsiveValue(18), lineHeight: getResponsiveValue(24), fontWeight: 'bold' },
  right: {
    flexShrink: 1,
    maxWidth: '75%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(6),
  },
  /** What doesn't fit beside the label stands below it. */
  enlargedLine: { flexWrap: 'wrap' },
  enlargedLabel: { flexGrow: 1, flexShrink: 1 },
  enlargedRight: { maxWidth: '100%', marginLeft: 'auto' },
  valueColumn: { flexShrink: 1 },
  value: { textAlign: 'right' },
  small: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colorsV2.deepBlue60 },
  arrow: { marginRight: getResponsiveValue(-6) },
  separator: { width: '100%', height: 5, backgroundColor: colorsV2.gray20 },
});
