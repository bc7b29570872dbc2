/*
 * Draws one row of a timesheet: a label, signs for exceptions, absence and overtime, and the
 * hours. The same content goes into a button when there is something to do on a press, and into a
 * plain view otherwise. Children come below the line but inside the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { numberFormat } from '#/core/time/durations';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Tag, TagVariant } from '#/ui/timesheet/Tag';

type Props = {
  label: string;
  /** Hours. */
  total: number;
  hasErrors?: boolean;
  hasAbsence?: boolean;
  hasOvertime?: boolean;
  /**
   * Makes the whole row a button and adds the arrow at its end.
   */
  onPress?: () => void;
  /** A heading over other rows. */
  isHeading?: boolean;
  children?: ReactNode;
};

/** A line with hours, and with what is special about them. */
export const FigureRow = ({
  label,
  total,
  hasErrors = false,
  hasAbsence = false,
  hasOvertime = false,
  onPress,
  isHeading = false,
  children,
}: Props) => {
  // Built once for both kinds of row, so that a pressable one can't drift apart from a plain one.
  const content = (
    <>
      <View style={styles.line}>
        <Text
          accessibilityRole={isHeading ? 'header' : undefined}
          style={[styles.text, styles.label, isHeading && styles.bold]}
        >
          {label}
        </Text>
        {hasErrors && (
          <View accessible accessibilityLabel={t('Exceptions')} accessibilityRole="image">
            <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="alert-circle" color={colors.red} size={30} />
          </View>
        )}
        {hasAbsence && <Tag tag={TagVariant.ABS()} />}
        {hasOvertime && <Tag tag={TagVariant.OT()} />}
        <Text style={[styles.text, isHeading && styles.bold]}>{numberFormat(total)}</Text>
        {onPress && (
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="chevron-right"
            color={colors.grey3}
            size={24}
            style={styles.arrow}
          />
        )}
      </View>
      {children}
    </>
  );
  // A press counts for more than a heading: with both, the text is still bold and has the header
  // role, but the grey background is missing. The callback is wrapped so that it doesn't get the
  // press event.
  return onPress ? (
    <Touchable accessibilityRole="button" onPress={() => onPress()} style={styles.row}>
      {content}
    </Touchable>
  ) : (
    <View style={[styles.row, isHeading && styles.heading]}>{content}</View>
  );
};

/**
 * In the style lists bold comes after text, so a heading's font size of 15 replaces 17. The
 * heights are minimums, which lets a row grow with its children.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(52),
    justifyContent: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(8),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey6,
  },
  heading: { minHeight: getResponsiveValue(44), backgroundColor: colors.grey6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(8) },
  text: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  label: { flex: 1 },
  bold: { fontSize: getResponsiveValue(15), fontWeight: 'bold' },
  arrow: { marginRight: getResponsiveValue(-6) },
});
