import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { refetch } from '#/core/api/refetch';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { setInitialEditingVacancyAction, updateVacancyAction } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import {
  GetVacancyByIdDocument,
  useCreateVacancyMutation,
  useDeleteVacancyMutation,
  useUpdateVacancyMutation,
} from '../operations.generated';
import type { SavedVacancy } from '../record/getVacancyInitialData';
import { giveDayIds } from '../record/savedAnswers';
import type { VacancyForm } from '../record/VacancyForm';
import { findCreatedVacancy } from './findCreatedVacancy';
import { getVacancyCreateInput, getVacancyUpdateInput } from './vacancyInputs';
import { wasSaved } from './wasSaved';

/** Creates, changes and deletes vacancies: one write at a time, and a lost answer is no refusal. */
export function useSaveVacancy() {
  const client = useApolloClient();
  const store = useAppStore();
  const { isFocused, goBack } = useTypedNavigation();
  const [sendCreate] = useCreateVacancyMutation();
  const [sendUpdate] = useUpdateVacancyMutation();
  const [sendDelete] = useDeleteVacancyMutation();
  const [isBusy, setIsBusy] = useState(false);
  const isWriting = useRef(false);

  const readSaved = async (id: string) => {
    const { data } = await client.query({
      query: GetVacancyByIdDocument,
      variables: { id },
      fetchPolicy: 'network-only',
    });
    if (!data?.vacancy) throw new Error('The answer has no vacancy');
    return data.vacancy.byId;
  };

  const write = async (
    carryOut: () => Promise<Outcome<unknown>>,
    failureTexts: { failed: string; unknown: string },
  ) => {
    if (isWriting.current) return;
    isWriting.current = true;
    setIsBusy(true);
    const outcome = await carryOut();
    isWriting.current = false;
    setIsBusy(false);
    if (outcome.type !== 'done') notifyFailure(outcome, { ...failureTexts, page: t('home') });
    void refetch(client, ['GetDailyReport']);
  };
  const notSaved = { failed: t('Vacancy not saved'), unknown: t('This vacancy may be saved') };

  const create = (orgId: string) =>
    write(async () => {
      const vacancy = store.getState().vacancy.creatingVacancy;
      const input = getVacancyCreateInput(vacancy, orgId, vacancy.SAME_FOR_ALL_DAYS);
      const sentAt = vacancy.sentAt ?? new Date().toISOString();
      const look = () => findCreatedVacancy(client, input, sentAt);

      const send = async (): Promise<Outcome<string>> => {
        let failure: ErrorLike | undefined;
        const { data } = await sendCreate({
          variables: { vacancy: input },
          onError: (error) => {
            failure = error;
          },
        });
        const id = data?.vacancy?.create?.id;
        return id ? { type: 'done', done: id } : findOut(failure, look);
      };

      store.dispatch(updateVacancyAction<VacancyForm>({ ...vacancy, sentAt }));
      // What became of the last try may still be unknown.
      const earlier = vacancy.sentAt ? await findOut(undefined, look) : undefined;
      const outcome = !earlier || earlier.type === 'failed' ? await send() : earlier;
      if (outcome.type !== 'done') return outcome;

      // Somebody who went on meanwhile may be at another vacancy.
      const present = store.getState().vacancy.creatingVacancy;
      if (present.sentAt === sentAt) {
        store.dispatch(updateVacancyAction<VacancyForm>({ ...present, createdVacancyId: outcome.done }));
      }
      tellSaved(outcome.done);
      return outcome;
    }, notSaved);

  const [updatedVacancyId, setUpdatedVacancyId] = useState<string>();

  const update = (saved: Pick<SavedVacancy, 'id' | 'rowVersion'>) =>
    write(async () => {
      setUpdatedVacancyId(undefined);
      const sent = store.getState().vacancy.creatingVacancy;
      const input = getVacancyUpdateInput(sent, saved);
      let failure: ErrorLike | undefined;
      const { data } = await sendUpdate({
        variables: { vacancy: input },
        onError: (error) => {
          failure = error;
        },
      });
      const answer = data?.vacancy?.update;
      const outcome: Outcome<NonNullable<typeof answer>> = answer
        ? { type: 'done', done: answer }
        : await findOut(failure, async () => {
            const found = await readSaved(saved.id);
            return found && found.rowVersion !== saved.rowVersion && wasSaved(found, input) ? found : undefined;
          });
      if (outcome.type !== 'done') return outcome;

      const { vacancy } = store.getState();
      if (vacancy.creatingVacancy.id === saved.id) {
        const idOf = (date: string) => outcome.done.details?.find((day) => day?.startDate === date)?.id;
        store.dispatch(setInitialEditingVacancyAction(giveDayIds(sent, idOf)));
        store.dispatch(updateVacancyAction(giveDayIds(vacancy.creatingVacancy, idOf)));
      }
      void refetch(client, [GetVacancyByIdDocument]);
      setUpdatedVacancyId(saved.id);
      tellSaved(saved.id);
      return outcome;
    }, notSaved);

  const remove = (vacancyId: string) =>
    write(
      async () => {
        let failure: ErrorLike | undefined;
        const { data } = await sendDelete({
          variables: { vacancyId, ignoreWarnings: true },
          onError: (error) => {
            failure = error;
          },
        });
        const outcome: Outcome<unknown> = data
          ? { type: 'done', done: true }
          : await findOut(failure, async () => ((await readSaved(vacancyId)) ? undefined : true));
        if (outcome.type !== 'done') return outcome;
        markGone(`Vacancy ${vacancyId}`);
        if (isFocused()) goBack();
        return outcome;
      },
      { failed: t('Vacancy not deleted'), unknown: t('This vacancy may be deleted') },
    );

  /** On the form a box says it. The button below it may be another one now, and a second tap was not meant for it. */
  const tellSaved = (id: string) => {
    if (isFocused()) holdPresses();
    else notify({ alertType: 'success', title: t('vacancySaved'), description: `#${id}` });
  };

  return { create, update, remove, isBusy, updatedVacancyId };
}
