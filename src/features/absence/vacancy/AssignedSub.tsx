/*
 * Draws the row that shows who takes a shift and leads to choosing somebody. A press goes one of
 * two ways: without a saved assignment straight to the assignment page, with one to
 * CancellationDialog, which asks for a reason before it goes on to the same page. The row keeps
 * only the id that is being cancelled; the assignment itself comes from the caller.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '#/core/text';
import { AbsenceAvatarCircle, type PersonSummary } from '#/ui/redesign/AbsenceAvatarCircle';
import { AbsenceNextArrow } from '#/ui/redesign/AbsenceNextArrow';
import { AbsenceTextCircle } from '#/ui/redesign/AbsenceTextCircle';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { useTextGrowth } from '#/ui/useTextGrowth';
import { CancellationDialog } from './CancellationDialog';

/**
 * Leaving out assignment means nobody is chosen. An assignment without an id is somebody chosen
 * but not saved yet.
 */
type Props = {
  title: string;
  /** Only an assignment that the server holds has an id. */
  assignment?: { assignmentId?: string; sub: PersonSummary };
  /** Why the row can't be pressed. */
  disabled?: 'dirtyForm' | 'noPermissions';
  style?: StyleProp<ViewStyle>;
  toAssignmentPage: () => void;
};

/** Who takes a shift. Somebody who has it already is asked to give it back first, with a reason. */
export function AssignedSub({ title, assignment, disabled, style, toAssignmentPage }: Props) {
  // Both the switch for the dialog and its input: the dialog is there as long as an id is set, and
  // closing it clears the id.
  const [cancelledId, setCancelledId] = useState<string>();
  // The two reasons block the press alike and differ only in the text: beside an assignment
  // 'dirtyForm' shows 'Save to change', while 'noPermissions' shows no text there.
  const isDisabled = disabled !== undefined;
  return (
    <>
      <Touchable
        accessibilityRole="button"
        disabled={isDisabled}
        onPress={() => (assignment?.assignmentId ? setCancelledId(assignment.assignmentId) : toAssignmentPage())}
        style={[styles.row, style]}
      >
        <AbsenceTypography variant="bold">{title}</AbsenceTypography>
        <View style={styles.line}>
          {assignment ? (
            <AbsenceAvatarCircle sub={assignment.sub} size="large" />
          ) : (
            <AbsenceTextCircle size="large" text="" />
          )}
          <View style={[styles.texts, { minWidth: NARROWEST_NAME * useTextGrowth() }]}>
            <AbsenceTypography variant="mainText">
              {assignment ? t('{{firstName}} {{lastName}}', assignment.sub) : t('No substitute selected')}
            </AbsenceTypography>
            <AbsenceTypography variant="subText">{describe(assignment)}</AbsenceTypography>
          </View>
          {/* With enlarged text it stands below the name. */}
          <View style={styles.change}>
            {assignment && disabled !== 'noPermissions' && (
              <AbsenceTypography variant="subText">{isDisabled ? t('Save to change') : t('Change')}</AbsenceTypography>
            )}
            <AbsenceNextArrow disabled={isDisabled} />
          </View>
        </View>
      </Touchable>
      {cancelledId && (
        <CancellationDialog
          assignmentId={cancelledId}
          toAssignmentPage={toAssignmentPage}
          onClose={() => setCancelledId(undefined)}
        />
      )}
    </>
  );
}

/**
 * Tells three states apart: nobody chosen, a saved assignment, and one still to be made. With id
 * 812 the line reads #C812.
 */
function describe(assignment: Props['assignment']) {
  if (!assignment) return t('Tap to select');
  const { assignmentId } = assignment;
  return assignmentId ? t('#C{{assignmentId}}', { assignmentId }) : t('Assignment to be created');
}

/**
 * Multiplied by the text growth, so at a growth of 2 the name claims twice the width. In a
 * wrapping line that pushes the change text below, where a fixed minimum would squeeze the name.
 */
const NARROWEST_NAME = getResponsiveValue(90);

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(14),
    gap: getResponsiveValue(10),
    borderBottomWidth: 1.5,
    borderBottomColor: colorsV2.gray20,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: getResponsiveValue(12) },
  texts: { flex: 1, gap: getResponsiveValue(2) },
  change: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(12) },
});
