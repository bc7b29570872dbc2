/*
 * Tells the user that changes of an entry are unsaved, and lists what the server holds for just
 * the fields that differ. A fixed table maps each row of the form to its fields and to a function
 * that reads the saved value. The table is filtered by the given fields, so the rows keep the
 * order of the form whatever order the fields come in. Saving and discarding are left to the
 * parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { truthy } from '#/core/utils/typing';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import type { TimeEntry } from '../timeEntry';
import { type EditableField, TIMEENTRY_PARAMS } from './timeEntries';

const { position, location, startTime, endTime, breakDuration, job, notes } = TIMEENTRY_PARAMS;

interface Row {
  /**
   * Also serves as the React key of the row, so no two rows may share a label.
   */
  label: string;
  /**
   * One differing field is enough to show the row. Position and location share one, so a change of
   * the location alone shows both saved names.
   */
  fields: readonly EditableField[];
  /**
   * Null, undefined and an empty text all end up as "--" on the screen.
   */
  read: (saved: TimeEntry) => string | null | undefined;
}

/**
 * Gives the hour without a leading zero and with the half of the day, so 09:05 reads "9:05 AM".
 */
const formatTime = (time: string | null) => formatIsoDateIfPossible(time, 'h:mm a');

/** The rows of an entry's form. */
const rows: readonly Row[] = [
  {
    label: t('Position'),
    fields: [position, location],
    // Missing names are dropped before joining, so no stray comma is left: "Cook" and "Main" give
    // "Cook, Main", and "Cook" alone stays "Cook". With neither, the text is empty and the row
    // shows "--".
    read: (saved) => [saved.position?.title, saved.location?.name].filter(truthy).join(', '),
  },
  { label: t('Start'), fields: [startTime], read: (saved) => formatTime(saved.effectiveStart) },
  { label: t('End'), fields: [endTime], read: (saved) => formatTime(saved.effectiveEnd) },
  { label: t('Break'), fields: [breakDuration], read: (saved) => `${saved.effectiveBreakDuration ?? 0} min` },
  { label: t('Job'), fields: [job], read: (saved) => saved.job?.name },
  { label: t('Note'), fields: [notes], read: (saved) => saved.notes },
];

type Props = {
  /** The entry as the server has it. */
  saved: TimeEntry;
  /** What the form shows otherwise. */
  fields: readonly EditableField[];
  /** None where the entry can't be changed any more. */
  save?: () => void;
  discard: () => void;
};

/** Says which changes of an entry could not be saved, and what stands in their place. */
export const UnsavedChanges = ({ saved, fields, save, discard }: Props) => (
  <View style={styles.notice}>
    <Text style={styles.title}>{t('Your changes are not saved yet.')}</Text>
    <Text style={styles.text}>{t('Currently saved:')}</Text>
    {rows
      .filter((row) => row.fields.some((field) => fields.includes(field)))
      .map(({ label, read }) => (
        <Text key={label} style={styles.text}>
          {`${label}: ${read(saved) || '--'}`}
        </Text>
      ))}
    <View style={styles.actions}>
      {save && <Action label={t('Save changes')} onPress={save} />}
      <Action label={t('Discard changes')} onPress={discard} />
    </View>
  </View>
);

/**
 * Calls onPress without arguments, so the press event doesn't reach the parent's handlers.
 */
const Action = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable accessibilityRole="button" hitSlop={touchSlop(LINE)} onPress={() => onPress()}>
    <Text style={styles.action}>{label}</Text>
  </Touchable>
);

/**
 * Has to come before the styles, which use it at once for the title and the actions. Action reads
 * it only on rendering, so its touch area follows the same height as its text.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  notice: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(0, 0, 0, 0.2)',
  },
  title: { fontSize: getResponsiveValue(17), lineHeight: LINE, fontWeight: '600', color: colors.red },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: getResponsiveValue(24),
    rowGap: getResponsiveValue(16),
    marginTop: getResponsiveValue(12),
    marginBottom: getResponsiveValue(4),
  },
  action: { fontSize: getResponsiveValue(17), lineHeight: LINE, color: colors.red },
});
