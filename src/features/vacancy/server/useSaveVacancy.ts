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
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import { useIsMounted } from '#/ui/useIsMounted';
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
  const underWay = useRef<Promise<void>>(undefined);
  const isMounted = useIsMounted();

  const readSaved = async (id: string) => {
    const { data } = await client.query({
      query: GetVacancyByIdDocument,
      variables: { id },
      fetchPolicy: 'network-only',
    });
    if (!data?.vacancy) throw new Error('The answer has no vacancy');
    return data.vacancy.byId;
  };

  const write = (carryOut: () => Promise<Outcome<unknown>>, failureTexts: { failed: string; unknown: string }) => {
    underWay.current = (async () => {
      setIsBusy(true);
      const outcome = await carryOut();
      underWay.current = undefined;
      setIsBusy(false);
      if (outcome.type !== 'done') notifyFailure(outcome, { ...failureTexts, page: t('home') });
      void refetch(client, ['GetDailyReport']);
    })();
  };
  const notSaved = { failed: t('Vacancy not saved'), unknown: t('This vacancy may have been saved') };

  const create = (orgId: string) => {
    if (underWay.current) return;
    write(async () => {
      const readForm = () => store.getState().vacancy.creatingVacancy;
      const toInput = (form: VacancyForm) => getVacancyCreateInput(form, orgId, form.SAME_FOR_ALL_DAYS);
      const { sent: earlier } = readForm();
      let sent = earlier ?? { vacancy: toInput(readForm()), at: new Date().toISOString() };
      /** Somebody who went on meanwhile may be at another vacancy. */
      const isShown = () => readForm().sent?.at === sent.at;
      const note = (known: Pick<VacancyForm, 'sent' | 'createdVacancyId'>) =>
        store.dispatch(updateVacancyAction<VacancyForm>({ ...readForm(), ...known }));
      const look = () => findCreatedVacancy(client, sent);

      const send = async (): Promise<Outcome<string>> => {
        let failure: ErrorLike | undefined;
        const { data } = await sendCreate({
          variables: { vacancy: sent.vacancy },
          onError: (error) => {
            failure = error;
          },
        });
        const id = data?.vacancy?.create?.id;
        return id ? { type: 'done', done: id } : findOut(failure, look);
      };

      // What became of the last try may still be unknown, and the form may have changed since.
      let outcome: Outcome<string> = earlier ? await findOut(undefined, look) : { type: 'failed' };
      if (outcome.type === 'failed') {
        if (!earlier || isShown()) {
          sent = { ...sent, vacancy: toInput(readForm()) };
          note({ sent });
        }
        outcome = await send();
      }

      if (outcome.type === 'done') {
        tellSaved(outcome.done, isShown());
        if (isShown()) {
          if (!isDeepEqual(toInput(readForm()), sent.vacancy)) tellChangesMissing(outcome.done);
          note({ createdVacancyId: outcome.done });
        }
      } else if (outcome.type === 'failed' && outcome.reason !== undefined && isShown()) {
        note({ sent: undefined });
      }
      return outcome;
    }, notSaved);
  };

  const update = (saved: Pick<SavedVacancy, 'id' | 'rowVersion'>) => {
    if (underWay.current) return;
    write(async () => {
      const { creatingVacancy: sent, initialVacancy: loaded } = store.getState().vacancy;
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
      // Also after a refusal: somebody else may have changed it.
      void refetch(client, [GetVacancyByIdDocument]);
      if (outcome.type !== 'done') return outcome;

      const { creatingVacancy: present, initialVacancy } = store.getState().vacancy;
      const isShown = present.id === saved.id;
      if (isShown) {
        const idOf = (date: string, id?: string) => {
          const shifts = outcome.done.details?.filter((day) => day?.startDate === date) ?? [];
          return (shifts.find((day) => day?.id === id) ?? shifts[0])?.id;
        };
        // Opened anew meanwhile, it may hold what was there before: nobody has typed that over what was sent.
        if (initialVacancy === loaded) store.dispatch(setInitialEditingVacancyAction(giveDayIds(sent, idOf)));
        const known = { ...giveDayIds(present, idOf), createdVacancyId: saved.id };
        store.dispatch(updateVacancyAction<VacancyForm>(known));
      }
      tellSaved(saved.id, isShown);
      return outcome;
    }, notSaved);
  };

  const remove = async (vacancyId: string) => {
    // Its button is never closed.
    await underWay.current;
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
        if (isMounted.current && isFocused()) goBack();
        return outcome;
      },
      { failed: t('Vacancy not deleted'), unknown: t('This vacancy may have been deleted') },
    );
  };

  /** On the form a box says it. The button below it may be another one now, and a second tap was not meant for it. */
  const tellSaved = (id: string, isShown: boolean) => {
    if (isShown && isMounted.current && isFocused()) holdPresses();
    else notify({ alertType: 'success', title: t('vacancySaved'), description: `#${id}` });
  };

  return { create, update, remove, isBusy };
}

/** For what was typed while a new vacancy was on its way. */
const tellChangesMissing = (id: string) =>
  notify({
    alertType: 'warn',
    title: t('Saved without your last changes'),
    description: t('Open vacancy #{{id}} from Home to make them there.', { id }),
  });
