import { useEffect, useState } from 'react';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { EmptyList } from '#/ui/EmptyList';
import { LoadFailed } from '#/ui/LoadFailed';
import { PageLoading } from '#/ui/PageLoading';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { CancelAssignment } from '../schedule/CancelAssignment';
import { CannotAccept } from './CannotAccept';
import { JobDetails } from './details/JobDetails';
import { JobButtons } from './JobButtons';
import { JobFrame } from './JobFrame';
import { ResponseModal } from './ResponseModal';
import { type JobRoute, useJob } from './useJob';

type Job = ReturnType<typeof useJob>;

/** One job: taken as a whole or for some days, turned down, or given back at once. */
export const SpecificJob = ({ route }: { route: JobRoute }) => {
  const navigation = useTypedNavigation();
  const [visit, setVisit] = useState(0);
  // In the schedule the person may have given the job back: whoever returns from there sees it as it is now.
  useEffect(() => navigation.getParent()?.addListener('focus', () => setVisit((last) => last + 1)), [navigation]);
  return <JobVisit key={visit} route={route} />;
};

const JobVisit = ({ route }: { route: JobRoute }) => <JobPage {...useJob(route)} />;

const JobPage = renderOnlyWhenFocused((job: Job) => {
  const { assignmentId } = job;
  return (
    <>
      <JobFrame title={t(assignmentId ? 'assignment' : 'Available assignment')} footer={drawActions(job)}>
        <Content {...job} />
      </JobFrame>
      {assignmentId && (
        <CancelAssignment
          {...job.cancellation}
          assignmentId={assignmentId}
          modalVisibility={job.modalVisibility}
          setModalVisibility={job.setModalVisibility}
          onCompleted={job.onCancelCompleted}
        />
      )}
      <ResponseModal {...job} />
    </>
  );
});

const Content = ({ state, retry, details }: Job) => {
  switch (state) {
    case 'loading':
      return <PageLoading />;
    case 'failed':
      return <LoadFailed onRetry={retry} />;
    case 'missing':
      return <EmptyList title={t("We're sorry, this assignment is no longer available")} />;
    default:
      return <JobDetails {...details} />;
  }
};

const drawActions = (job: Job) => {
  const isBusy = job.acceptLoading || job.dismissLoading;
  switch (job.state) {
    case 'accepted':
      return <JobButtons giveUp={{ label: t('cancel'), onPress: () => job.setModalVisibility(true) }} />;
    case 'acceptable':
      return (
        <JobButtons
          giveUp={{ label: t('dismiss'), onPress: job.dismiss, disabled: isBusy, loading: job.dismissLoading }}
          take={{
            label: `${t('accept')} ${job.nSelectedDays ? `(${job.nSelectedDays})` : ''}`.trim(),
            onPress: job.accept,
            disabled: isBusy || !job.canAccept,
            loading: job.acceptLoading,
          }}
        />
      );
    case 'taken':
      return (
        <CannotAccept
          defaultOpen={!job.hasAnswered}
          onDismiss={job.onDismiss}
          onSaveInterest={job.onSaveInterest}
          onBrowseAssignmentsPress={job.onBrowseAssignmentsPress}
        />
      );
    case 'missing':
      return <JobButtons take={{ label: t('browseAssignments'), onPress: job.onBrowseAssignmentsPress }} />;
    default:
      return null;
  }
};
