import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { setVacancyInitialState } from '#/core/store/actions';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { notify } from '#/ui/notify';
import { useGetVacancyByIdQuery } from '../operations.generated';
import { findHeldDay, getVacancyInitialData } from '../record/getVacancyInitialData';
import { takeAnswer } from '../record/savedAnswers';
import type { SavedVacancy } from '../record/VacancyForm';
import { setInitialEditingVacancyAction, updateVacancyAction } from '../record/vacancyReducer';
import { describeDispute } from '../server/describeDispute';
import type { InitialParams } from '../server/useInitialParamsCreateVacancy';

/**
 * The vacancy that the form is opened for, in the store. It is loaded once: a later answer, after a save or an assignment,
 * brings what is new and leaves what was typed.
 */
export function useLoadedVacancy(vacancyId: string | undefined, initialParams: InitialParams) {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const isFocused = useIsFocused();
  const heldId = useAppSelector(({ vacancy }) => vacancy.creatingVacancy.id);
  // What the server answered last. The client's own copy keeps old values after a save that couldn't be read back.
  const [answered, setAnswered] = useState<SavedVacancy | null>();
  const query = useGetVacancyByIdQuery({
    variables: vacancyId ? { id: vacancyId } : skipToken,
    fetchPolicy: 'network-only',
    onCompleted: ({ vacancy }) => setAnswered(vacancy?.byId ?? null),
  });
  const vacancyToEdit = query.data?.vacancy?.byId ?? undefined;

  const { query: optionsQuery, POSITION_TYPE, CONTRACT, LOCATION } = initialParams;
  const hasOptions = Boolean(optionsQuery.data);
  const today = useToday();
  const answer = useMemo(
    () =>
      // Its days settle one by one.
      today && answered && hasOptions
        ? getVacancyInitialData(
            answered,
            { POSITION_TYPE, CONTRACT, LOCATION },
            findHeldDay(answered.details?.filter((day) => day !== null) ?? [])?.assignment?.employeeId,
          )
        : undefined,
    [today, answered, hasOptions, POSITION_TYPE, CONTRACT, LOCATION],
  );

  const taken = useRef({ answered, today });
  useEffect(() => {
    if (!isFocused) return;
    if (!vacancyId) {
      // Another page's vacancy is no draft of a new one.
      if (heldId) dispatch(setVacancyInitialState());
      return;
    }
    if (answer?.id !== vacancyId) return;
    const { creatingVacancy, initialVacancy } = store.getState().vacancy;
    const isHeld = heldId === vacancyId;
    if (isHeld && taken.current.answered === answered && taken.current.today === today) return;
    taken.current = { answered, today };
    if (isHeld && isDeepEqual(initialVacancy, answer)) return;
    const dispute = isHeld && describeDispute(creatingVacancy, initialVacancy, answer);
    // What a write under way was refused for is said first.
    if (dispute)
      void Promise.resolve(creatingVacancy.underWay).then(() => notify({ alertType: 'warn', title: dispute }));
    dispatch(updateVacancyAction(isHeld ? takeAnswer(creatingVacancy, initialVacancy, answer) : answer));
    dispatch(setInitialEditingVacancyAction(answer));
  }, [isFocused, vacancyId, heldId, answered, today, answer, dispatch, store]);

  // Whoever opens the form for a new vacancy again is done with the one that was created here.
  const startAnew = useEffectEvent(() => {
    const { sent, id } = store.getState().vacancy.creatingVacancy;
    if (sent && id) dispatch(setVacancyInitialState());
  });
  useEffect(() => startAnew(), []);

  return {
    query,
    vacancyToEdit,
    /** The store holds this vacancy, or a draft of a new one. */
    isHeld: heldId === vacancyId,
    /** It was deleted, or is one that the form can't show. */
    isMissing: vacancyId !== undefined && answered !== undefined && hasOptions && !answer,
  };
}
