/*
 * Offers the employee's positions as a list of radio options, one for each pair of position and
 * location. The list is worked out from the timesheet on each render, and the entry only decides
 * which option is marked and which job goes along. A press closes the modal and hands position,
 * location and job to the parent in one change, so that the three stay in step.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { Timesheet } from '../timeEntry';
import type { Changes, EditedEntry } from './timeEntries';

type Props = {
  isOpen: boolean;
  close: () => void;
  /** Whose position is chosen. */
  entry?: EditedEntry;
  timesheet?: Timesheet;
  onChange: (chosen: Pick<Changes, 'position' | 'location' | 'job'>) => void;
};

/** Each position at each of its locations, with the job that it brings. */
const listPositions = (employee: Timesheet['employee'] | undefined) =>
  (employee?.currentPositions ?? []).flatMap((position) =>
    (position?.locations ?? []).flatMap((location) => {
      // An empty array adds nothing to the flattened list, so locations A, null, B give two
      // options.
      if (!position || !location) return [];
      // Without a primary job this is null, and choosing the position then clears the job of the
      // former one.
      const primary = position.effectivePositionJobs?.find((one) => one?.isPrimary)?.job ?? null;
      // The key needs both ids, as a position with two locations comes twice: position 7 at
      // locations 2 and 3 gives "7-2" and "7-3".
      return { key: `${position.id}-${location.id}`, position, location, job: primary };
    }),
  );

export const PositionModal = ({ isOpen, close, entry, timesheet, onChange }: Props) => (
  <ModalContainer visible={isOpen} label={t('Select a position')} setVisibility={close} withBackdropPress>
    <ScrollView accessibilityRole="radiogroup" style={styles.card}>
      {listPositions(timesheet?.employee).map(({ key, position, location, job }) => {
        const isPosition = position.id === entry?.position?.id;
        // Both ids have to match, or else each location of the chosen position would be marked.
        // Without an entry nothing is marked.
        const isSelected = isPosition && location.id === entry?.location?.id;
        const choose = () => {
          close();
          // Another location of the same position keeps the entry's job, while another position
          // brings its primary one. With position 7 and job 5, choosing 7 elsewhere keeps job 5;
          // choosing position 8 takes the primary job of 8, or null.
          onChange({ position, location, job: isPosition ? (entry?.job ?? null) : job });
        };
        return (
          <Touchable
            key={key}
            accessibilityRole="radio"
            aria-checked={isSelected}
            onPress={choose}
            style={[styles.option, isSelected && styles.selected]}
          >
            <Text style={[styles.position, isSelected && styles.selectedText]}>{position.title}</Text>
            <Text style={[styles.location, isSelected && styles.selectedText]}>{location.name}</Text>
          </Touchable>
        );
      })}
    </ScrollView>
  </ModalContainer>
);

const styles = StyleSheet.create({
  card: { flexGrow: 0, width: '100%', borderRadius: getResponsiveValue(12), backgroundColor: colors.white },
  option: {
    minHeight: getResponsiveValue(56),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey6,
    justifyContent: 'center',
  },
  selected: { backgroundColor: colors.red },
  position: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colors.black,
  },
  location: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.black },
  selectedText: { color: colors.white },
});
