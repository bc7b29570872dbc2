/*
 * Runs the page of a single job, from loading its data to the buttons under it. The outer
 * component counts visits, the middle one holds the hooks for the job and for accepting it, and
 * the inner one draws what they return. Everything drawn hangs on `page.type`: the title, the
 * details and the footer. A new visit mounts the two lower layers afresh, while the unwanted days
 * outlive it.
 */
import { useEffect, useState } from 'react';
import { isAndroid } from '#/core/platform';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { CancelButton } from '../schedule/CancelButton';
import { CannotAccept } from './CannotAccept';
import { JobDetails } from './details/JobDetails';
import { JobButtons } from './JobButtons';
import type { JobPage } from './JobPage';
import { ResponseModal, type ResponseModalProps } from './ResponseModal';
import { useAccept } from './useAccept';
import { type UnwantedDays, useJob } from './useJob';

/** One job: taken as a whole or for some days, turned down, or given back at once. */
export const SpecificJob = () => {
  const navigation = useTypedNavigation();
  // Serves as the key of `Visit`: when it goes from 0 to 1, React drops the old instance with its
  // state and mounts a new one.
  const [visit, setVisit] = useState(0);
  // The whole state pair is kept above the key and passed down, so the choice of days survives a
  // remount.
  const unwantedDays = useState<readonly string[]>();
  // In the schedule the person may have given the job back: whoever returns from there sees it as it is now.
  useEffect(() => {
    // There may be no parent navigator; then no listener is added and the visit stays at 0.
    const tab = navigation.getParent();
    // A focus before the first blur must not count, or the page would be mounted twice on arrival.
    // Once set, the flag stays set, so each later focus starts another visit.
    let hasLeft = false;
    const stopWaiting = tab?.addListener('blur', () => {
      hasLeft = true;
    });
    const stopListening = tab?.addListener('focus', () => {
      if (hasLeft) setVisit((last) => last + 1);
    });
    return () => {
      stopWaiting?.();
      stopListening?.();
    };
  }, [navigation]);
  return <Visit key={visit} unwantedDays={unwantedDays} />;
};

/** Holds what the page knows, also while a school's page lies on top. */
const Visit = ({ unwantedDays }: { unwantedDays: UnwantedDays }) => {
  // Called before `useJob`, which needs its result; the same object also supplies the modal's
  // `response`.
  const accepting = useAccept({
    refetchQueries: ['SubJobSearch', 'GetMobileEmployeeSchedulePageInfo', 'GetVacancyByIdForSub'],
  });
  const page = useJob(accepting, unwantedDays);
  return <Page page={page} response={accepting.response} />;
};

const Page = renderOnlyWhenFocused(({ page, response }: { page: JobPage; response: ResponseModalProps }) => {
  // While the job is pending, `isOwn` already picks the title, so an own job is not headed as an
  // available one until its days arrive.
  const isOwn = page.type === 'own' || (page.type === 'pending' && page.isOwn);
  return (
    <>
      <PageFrame
        title={t(isOwn ? 'assignment' : 'Available assignment')}
        hasOwnTitle={'details' in page}
        footer={drawButtons(page)}
        footerScrolls={isAndroid}
      >
        <QueryContent query={page.query} emptyText={t("We're sorry, this assignment is no longer available")}>
          {() => 'details' in page && <JobDetails {...page.details} />}
        </QueryContent>
      </PageFrame>
      <ResponseModal {...response} />
    </>
  );
});

/**
 * Picks the footer for each kind of page. It gives `null` or `false` where there is nothing to
 * press.
 */
function drawButtons(page: JobPage) {
  switch (page.type) {
    case 'pending':
      return null;
    case 'missing':
      return <JobButtons take={{ label: t('browseAssignments'), onPress: page.browse }} />;
    case 'open': {
      // Either action under way disables both buttons, but only the one that runs shows its
      // spinner. Three chosen days add `(3)` to the accept label; with none the brackets are left
      // out and `trim` removes the space.
      const { accept, dismiss, busyWith, nSelectedDays } = page;
      return (
        <JobButtons
          giveUp={{
            label: t('dismiss'),
            onPress: dismiss,
            disabled: busyWith !== undefined,
            loading: busyWith === 'dismiss',
          }}
          take={{
            label: `${t('accept')} ${nSelectedDays ? `(${nSelectedDays})` : ''}`.trim(),
            // `accept` is missing while no day is chosen. The button is disabled then, and the
            // optional call keeps the handler valid for the type as well.
            onPress: () => accept?.(),
            disabled: busyWith !== undefined || !accept,
            loading: busyWith === 'accept',
          }}
        />
      );
    }
    // The panel starts open only for somebody who has not answered yet.
    case 'taken':
      return (
        <CannotAccept
          defaultOpen={!page.hasAnswered}
          onDismiss={page.dismiss}
          onSaveInterest={page.saveInterest}
          onBrowseAssignmentsPress={page.browse}
        />
      );
    case 'own':
      return page.cancellable && <CancelButton {...page.cancellable} />;
  }
}
