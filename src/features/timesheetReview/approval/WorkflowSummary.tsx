/*
 * Shows the group whose decision is pending and the steps that follow, each part only when it has
 * something to show. A denied timesheet gets neither, nor does one without a state; the block and
 * its bottom line remain.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { sectionTitle } from './sectionTitle';

export interface ApprovalSteps {
  deniedApproverGroupHeaderName: string | null;
  pendingApproverGroupHeaderName: string | null;
  approvalWorkflow: { name: string | null } | null;
  nextSteps: readonly ({ stepId: string; approverGroupHeader: { name: string | null } | null } | null)[] | null;
}

/** Who decides now, and who comes after them. */
export const WorkflowSummary = ({ approvalState }: { approvalState?: ApprovalSteps | null }) => {
  // An empty name of the denying group counts as not denied, just as null does.
  const isOpen = approvalState && !approvalState.deniedApproverGroupHeaderName;
  const pending = isOpen && approvalState.pendingApproverGroupHeaderName;
  // Null steps are dropped. The empty list stands in when there is no state, no list or a denial,
  // so `length` can be read.
  const next = (isOpen && approvalState.nextSteps?.filter((step) => step !== null)) || [];
  // A workflow called 'Payroll' gives 'Payroll: Pending'; without a name the title is 'Pending'
  // alone.
  const nameStep = (step: string) => [approvalState?.approvalWorkflow?.name, step].filter(Boolean).join(': ');
  return (
    <View style={styles.block}>
      {pending && (
        <>
          <Text accessibilityRole="header" style={sectionTitle}>
            {nameStep(t('Pending'))}
          </Text>
          <Text style={styles.group}>{pending}</Text>
        </>
      )}
      {next.length > 0 && (
        <>
          <Text accessibilityRole="header" style={sectionTitle}>
            {nameStep(t('Next'))}
          </Text>
          {next.map(({ stepId, approverGroupHeader }) => (
            <Text key={stepId} style={styles.group}>
              {approverGroupHeader?.name}
            </Text>
          ))}
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { paddingBottom: 24, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
  group: {
    marginTop: getResponsiveValue(8),
    padding: getResponsiveValue(8),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.black,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlign: 'center',
    color: colors.black,
  },
});
