/*
 * Puts together the page for one request: summary, reasons, workflow, comments and the other
 * requests around it, with the buttons for a decision in the footer. useApprovalDetails reads the
 * request first, and the other hooks take their dates, schools and ids from its answer. The
 * content and the buttons are held back until the request and the awaited context have loaded
 * once. After that the page stays up while queries run again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { ApprovalComments } from '../comments/ApprovalComments';
import { WorkflowSummary } from '../comments/WorkflowSummary';
import { AbsencesContext } from '../context/AbsencesContext';
import { OtherContext } from '../context/OtherContext';
import { useAbsenceContext } from '../context/useAbsenceContext';
import { useOtherContextData } from '../context/useOtherContextData';
import { AbsenceDetails } from './AbsenceDetails';
import { SummaryDetails } from './SummaryDetails';
import { useAbsenceDetailsData } from './useAbsenceDetailsData';
import { useApprovalDetails } from './useApprovalDetails';
import { VacancyDetails } from './VacancyDetails';

/** One absence or vacancy, with all that a decision on it rests on. */
export const ApprovalDetails = () => {
  // What is not named here stays in request, among it the title, canDeny and the handlers of the
  // two buttons.
  const { isNormalVacancy, vacancy, absence, approvalState, query, orgId, locationIds, employeeName, ...request } =
    useApprovalDetails();
  const { comments, decisions, newComment, deciding } = request;

  // The route decides which of the two queries runs and the other is skipped, so at most one of
  // vacancy and absence is set. Both are undefined until the answer is there.
  const record = vacancy ?? absence;
  const { startDate, endDate, createdLocal } = record ?? {};
  const others = useOtherContextData(locationIds, endDate, startDate, orgId);
  // Hooks must run on every render, so this one is called for a vacancy too. Without an absence
  // there is no employee id, and its query for absences is skipped.
  const ownAbsences = useAbsenceContext(startDate, absence?.employeeId, absence?.id, orgId);
  const reasons = useAbsenceDetailsData(absence);
  // A vacancy waits for the other requests at its schools, an absence for the school years and the
  // employee's own absences. The other requests of an absence are not waited for here;
  // OtherContext has its own QueryContent for them.
  const awaited = isNormalVacancy ? [others.query] : ownAbsences.queries;
  useAskWhenUncovered([query, others.query, ownAbsences.query, ...reasons.queries]);
  // Goes from false to true once and is not set back while the page is mounted. It is set during
  // rendering, which makes React render again at once; the check for !isComplete is what keeps
  // that from repeating without end.
  const [isComplete, setIsComplete] = useState(false);
  // What is there stays while a part of it is asked for again.
  if (!isComplete && query.data && !awaited.some(({ isLoading }) => isLoading)) setIsComplete(true);

  // Both buttons are disabled while a new comment is being saved or a decision is under way, so
  // that a second decision cannot be started on top of either.
  const isClosed = newComment.loading || deciding !== undefined;
  // The fading is added only while a comment is being saved; during a decision the pressed button
  // shows that it is loading instead. Two buttons of 48% leave a gap of 4% between them, and
  // without Deny the other one stands alone on the left.
  const button = { disabled: isClosed, width: '48%', style: isClosed && !deciding && styles.closed } as const;
  return (
    <PageFrame
      title={request.pageTitle || t('approvalsInbox')}
      footer={
        isComplete &&
        approvalState?.canApprove && (
          <View style={styles.buttons}>
            {request.canDeny && (
              <Button
                {...button}
                label={t('Deny')}
                onPress={request.onDeny}
                loading={deciding === ApprovalAction.Deny}
                backgroundColor={colors.red}
                borderColor={colors.red}
              />
            )}
            <Button
              {...button}
              label={t('Approve')}
              onPress={request.onApprove}
              loading={deciding === ApprovalAction.Approve}
              backgroundColor={colors.deepBlue}
            />
          </View>
        )
      }
    >
      <QueryContent query={query} emptyText={t('This request does not exist any more.')}>
        {() => {
          // The request itself may have arrived while the awaited context is still loading, and
          // QueryContent knows only about the request.
          if (!isComplete) return <PageLoading />;
          // Also tells the compiler that record is set, which record.id further down needs.
          if (!record) return null;
          // Without an approval state neither the workflow nor the comments are shown.
          // OtherContext gets the kind of request along with the id, because groupByLocation
          // compares the id with a different field for an absence than for a vacancy.
          return (
            <>
              <SummaryDetails
                positionTitle={absence?.employee?.currentPositions?.[0]?.title}
                isNormalVacancy={isNormalVacancy}
                orgId={orgId}
                startDate={startDate}
                endDate={endDate}
                createdLocal={createdLocal}
                locationIds={locationIds}
                decisions={decisions}
                approvalChangedLocal={approvalState?.changedLocal}
                absenceDetails={absence?.details}
              />
              {absence && <AbsenceDetails {...reasons} absence={absence} />}
              {vacancy && <VacancyDetails vacancy={vacancy} />}
              {approvalState && (
                <>
                  <WorkflowSummary {...approvalState} workflowName={approvalState.approvalWorkflow?.name ?? ''} />
                  <ApprovalComments
                    {...newComment}
                    comments={comments}
                    decisions={decisions}
                    disabled={deciding !== undefined}
                  />
                </>
              )}
              <View style={styles.context}>
                <Text accessibilityRole="header" style={styles.title}>
                  {t('context')}
                </Text>
                <OtherContext {...others} request={{ id: record.id, isNormalVacancy }} locationIds={locationIds} />
                {absence && <AbsencesContext {...ownAbsences} employeeName={employeeName} />}
              </View>
            </>
          );
        }}
      </QueryContent>
    </PageFrame>
  );
};

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  closed: { opacity: 0.5 },
  context: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(20) },
  title: {
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
