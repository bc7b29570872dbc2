import { useState } from 'react';
import type { AcceptVacancyInput } from '#/core/api/schema.generated';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { notify, notifyGqlError } from '#/ui/notify';
import { useIsMounted } from '#/ui/useIsMounted';
import { type AcceptVacancyMutation, useAcceptVacancyMutation } from '../operations.generated';
import { useAppRating } from './useAppRating';

type Answer = Promise<{ data?: AcceptVacancyMutation | null }>;

/** The requests under way, by person and job: whoever accepts it again meanwhile, on any page, gets their answer. */
const underWay = new Map<string, Answer>();

/** Takes jobs, and holds what the last answer was: the new assignment's id, or none when somebody else was first. */
export function useAccept({ refetchQueries }: { refetchQueries: string[] }) {
  const { triggerAppRating } = useAppRating();
  const [accept] = useAcceptVacancyMutation({ refetchQueries, awaitRefetchQueries: true, onError: notifyGqlError });
  const [accepting, setAccepting] = useState<readonly string[]>([]);
  const [assignmentId, updateAssignmentId] = useState<string>();
  const [isResponseModalOpened, toggleResponseModal] = useState(false);
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();

  const onAccept = async (vacancyAccept: AcceptVacancyInput) => {
    const { vacancyId, employeeId } = vacancyAccept;
    const key = `${employeeId} ${vacancyId}`;
    const answer = underWay.get(key) ?? accept({ variables: { vacancyAccept } });
    underWay.set(key, answer);
    setAccepting((ids) => [...ids, vacancyId]);
    const { data } = await answer;
    underWay.delete(key);
    setAccepting((ids) => ids.filter((id) => id !== vacancyId));
    if (!data) return;

    const id = data.vacancy?.acceptVacancy?.id;
    updateAssignmentId(id);
    if (isMounted.current && navigation.isFocused()) toggleResponseModal(true);
    else tellElsewhere(id);
    void triggerAppRating();
  };

  return {
    onAccept,
    /** The jobs that the person is waiting for. */
    accepting,
    assignmentId,
    updateAssignmentId,
    isResponseModalOpened,
    toggleResponseModal,
  };
}

/** The person is on another page than the one on which the answer would have been shown. */
const tellElsewhere = (assignmentId?: string) =>
  notify(
    assignmentId
      ? { alertType: 'success', title: t('allYours'), description: `#C${assignmentId}` }
      : { alertType: 'error', title: t('assignmentUnavailable') },
  );
