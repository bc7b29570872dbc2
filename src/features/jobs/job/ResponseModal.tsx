/*
 * Shows the outcome of an accept in a modal with one button. The presence of `assignmentId`
 * settles whether it reads as success or failure: title, icon, number and button label follow from
 * it. The outer component keeps the visibility for the container and hands the remaining props to
 * the inner one, which draws the card and decides what the button does.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import type { OwnDays } from './readOwnDays';

export interface ResponseModalProps {
  isResponseModalOpened: boolean;
  toggleResponseModal: (isOpen: boolean) => void;
  /** The new assignment; without it somebody else was first. */
  assignmentId?: string;
  /** What its days are, where people have to know. */
  ownDays?: OwnDays;
  /** Over the list of jobs: there is nothing to lead on to. */
  withOk?: boolean;
}

/** Tells how an accept went. */
export const ResponseModal = ({ isResponseModalOpened, ...response }: ResponseModalProps) => (
  <ModalContainer
    label={titleOf(response)}
    visible={isResponseModalOpened}
    setVisibility={response.toggleResponseModal}
  >
    <Response {...response} />
  </ModalContainer>
);

/**
 * Gives both the modal's label and the visible heading, so that the two say the same.
 */
const titleOf = ({ assignmentId }: Pick<ResponseModalProps, 'assignmentId'>) =>
  t(assignmentId ? 'allYours' : 'assignmentUnavailable');

const Response = ({
  assignmentId,
  ownDays,
  toggleResponseModal,
  withOk = false,
}: Omit<ResponseModalProps, 'isResponseModalOpened'>) => {
  // Going back belongs to this button alone: when the container closes the modal through
  // `setVisibility`, only `toggleResponseModal` runs and the page below stays.
  const onPress = () => {
    toggleResponseModal(false);
    // Only a failed accept without `withOk` leaves the page. After a success, or over the list,
    // closing the modal is enough.
    if (!assignmentId && !withOk) goBack();
  };
  // `withOk` is asked first for the label, so it wins even when there is an id. With id 42 and no
  // `withOk` the card shows `#C42` and the label `view`; with neither it shows `backToList`. The
  // days follow their introductory text, parted by blank lines.
  return (
    <View style={styles.card}>
      <ScrollView style={styles.answer} contentContainerStyle={styles.lines}>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name={assignmentId ? 'check-circle' : 'cancel'}
          color={assignmentId ? colors.successDark : colors.red}
          size={30}
        />
        <Text accessibilityRole="header" style={styles.title}>
          {titleOf({ assignmentId })}
        </Text>
        {assignmentId && <Text style={styles.number}>{`#C${assignmentId}`}</Text>}
        {ownDays && <Text style={styles.days}>{[ownDays.text, ...ownDays.days].join('\n\n')}</Text>}
      </ScrollView>
      <Button
        look="ios"
        label={t(withOk ? 'Ok' : assignmentId ? 'view' : 'backToList')}
        onPress={onPress}
        backgroundColor={colors.deepBlue}
        width="100%"
      />
    </View>
  );
};

/**
 * The card may grow to the full height at most, and `answer` can shrink within it. A long list of
 * days therefore scrolls, and the button below it stays visible.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: getResponsiveValue(220),
    maxHeight: '100%',
    gap: getResponsiveValue(20),
    padding: getResponsiveValue(20),
    borderRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
  answer: { flexGrow: 1, flexShrink: 1 },
  lines: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  title: {
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    textAlign: 'center',
    color: colors.black,
  },
  number: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  days: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlign: 'center',
    color: colors.black,
  },
});
