/*
 * Plays a whole story against the store and the test backend: a sick day is split between two
 * substitutes, saved, and then other days are added, shortened and saved again. After each of
 * these saves the shifts are read from the backend, to see that times set by hand outlast changes
 * to other days. The steps build on each other, so their order matters, and each waits for the
 * state that the next one needs.
 */
import { DayPart } from '#/core/api/schema.generated';
import { resetAbsence } from '#/core/store/resetAbsence';
import { userChangedRole } from '#/core/store/userChangedRole';
import { tom } from '#testing/people';
import { startAs } from '#testing/startAs';
import { AbsenceV2Action } from '../AbsenceV2Action';
import type { LoadedAbsenceV2State } from '../AbsenceV2State';
import { AbsenceV2DaysAction } from '../days/AbsenceDayEntry';
import { AbsenceV2FormAction as Form } from '../form/AbsenceForm';
import { AbsenceLoadingParameters } from '../loading/AbsenceServerData';
import { AllocationsAction } from '../reasons/AllocationsById';
import { AbsenceFormTimeAction } from '../times/AbsenceFormTimes';
import {
  AbsenceVacancyDetailId,
  AbsenceVacancyDetailAction as Action,
  AbsenceVacancyDetailEntryAction as Edit,
} from './AbsenceVacancyDetailInfo';
import { AbsenceVacancyAction } from './AbsenceVacancyForm';

test('a day that is split among two substitutes stays so while others come, also in a later edit', async () => {
  const { store, backend } = await startAs(tom);
  const { id: employeeId, orgId } = backend.find.member(tom);
  // Resolves with the first loaded state that passes the test, which may be the present one.
  const reach = (test: (state: LoadedAbsenceV2State) => unknown) =>
    new Promise<LoadedAbsenceV2State>((resolve) => {
      const look = () => {
        const state = store.getState().absenceV2;
        if (state?.type !== 'loaded' || !test(state)) return;
        stop();
        resolve(state);
      };
      // Subscribing comes before the first look, because look calls `stop` as soon as it succeeds.
      const stop = store.subscribe(look);
      look();
    });
  const change = (action: Form) => store.dispatch(AbsenceV2Action.formAction(action));
  // A payload of type success means that the form is complete and can be sent.
  const canSave = () => reach(({ form }) => form.mutationPayload?.type === 'success');

  // The form can only be filled in once the schedule has arrived, hence the wait for the 5th after
  // these three.
  store.dispatch(resetAbsence());
  store.dispatch(AbsenceV2Action.reactProvidedParameters(AbsenceLoadingParameters.create({ employeeId, orgId })));
  store.dispatch(AbsenceV2Action.navigationFinishedReset());
  await reach(({ ui }) => ui.scheduleDateLookup['2026-03-05']);
  const [reason] = backend.district.where('AbsenceReason', { name: 'Sick leave', orgId });
  change(Form.toggleDates(['2026-03-05']));
  change(Form.daysAction(AbsenceV2DaysAction.reasonAction({ action: AllocationsAction.setSingle(reason.id) })));

  const { form } = await canSave();
  // The shift to be split exists only in the projection so far, so its id is taken from there.
  const [[positionId, vacancy] = []] = Object.entries(form.projectedAbsence?.vacancies ?? {});
  const [serverId] = Object.keys(vacancy?.details ?? {});
  if (!positionId || !serverId) throw new Error('The absence needs a substitute.');
  const first = AbsenceVacancyDetailId.fromServer({ serverId });
  const add = Action.addEntry({ basedOn: first });
  // The new shift's id comes from the action that adds it, so this same `add` has to be
  // dispatched, not a second one.
  const second = AbsenceVacancyDetailId.localOnly({ uniqueId: add.newIdSuffix });
  const noon = { minutesFromMidnight: 12 * 60 };
  // The shift must be added before its start can be set. Afterwards the first ends at noon and the
  // second begins then.
  for (const action of [
    add,
    Action.updateEntry({ detailId: first, action: Edit.setToTime(noon) }),
    Action.updateEntry({ detailId: second, action: Edit.setFromTime(noon) }),
  ]) {
    change(Form.vacancyAction({ positionId, action: AbsenceVacancyAction.detailAction(action) }));
  }

  /** The shifts on the server, once it has the absence with this day. */
  const saveWith = async (date: string) => {
    change(Form.toggleDates([date]));
    await canSave();
    store.dispatch(AbsenceV2Action.userPressedSave());
    // Waits for the new date in the server data, which shows that the save has come back.
    const { serverData } = await reach((state) => state.serverData.absence?.details[date]);
    const [saved] = backend.district.where('Vacancy', { absenceId: serverData.absence?.id });
    // Keeps month, day and hour: "03-05T08".
    return saved.details.map((detail: { startTimeLocal: string }) => detail.startTimeLocal.slice(5, 13)).sort();
  };
  expect(await saveWith('2026-03-06')).toEqual(['03-05T08', '03-05T12', '03-06T08']);
  // This round starts from a saved absence, and the split of the 5th still has to hold.
  expect(await saveWith('2026-03-09')).toEqual(['03-05T08', '03-05T12', '03-06T08', '03-09T08']);

  const setShift = async (date: string, ...actions: Edit[]) => {
    // Waits until the form has no payload, so that the id is looked up among saved shifts. Of two
    // shifts on a date, the first in the list is taken.
    const { serverData } = await reach(({ form }) => !form.mutationPayload);
    const shift = serverData.absence?.vacancies[positionId]?.details.find(({ startDate }) => startDate === date);
    if (!shift) throw new Error('The absence has lost its shifts.');
    const detailId = AbsenceVacancyDetailId.fromServer({ serverId: shift.id });
    for (const action of actions) {
      const edit = Action.updateEntry({ detailId, action });
      change(Form.vacancyAction({ positionId, action: AbsenceVacancyAction.detailAction(edit) }));
    }
  };
  /** The ends of the shifts on the server, once the day is a morning. */
  const saveAsMorning = async (date: string) => {
    // The day part is set for this one date only.
    const action = AbsenceFormTimeAction.setDayPart(DayPart.HalfDayMorning);
    change(Form.daysAction(AbsenceV2DaysAction.timeAction({ action, date })));
    await canSave();
    store.dispatch(AbsenceV2Action.userPressedSave());
    const { serverData } = await reach(
      (state) => state.serverData.absence?.details[date]?.dayPartId === DayPart.HalfDayMorning,
    );
    const [{ details }] = backend.district.where('Vacancy', { absenceId: serverData.absence?.id });
    // Minutes are kept here, because a morning ends at 11:15.
    return details.map((detail: { endTimeLocal: string }) => detail.endTimeLocal.slice(5, 16)).sort();
  };
  const at = (hours: number) => ({ minutesFromMidnight: hours * 60 });

  // A day that becomes shorter beside it takes its substitute only as long.
  await setShift('2026-03-05', Edit.setToTime(at(11)));
  change(Form.daysAction(AbsenceV2DaysAction.toggleSameAbsenceDetails()));
  // The 5th keeps both its shifts, one now ending at 11:00 as set by hand. The 6th ends at 11:15
  // with its morning, and the 9th is untouched.
  expect(await saveAsMorning('2026-03-06')).toEqual(['03-05T11:00', '03-05T15:00', '03-06T11:15', '03-09T15:00']);

  // What was set outside the absence's hours is nobody's to take back who changes another day.
  await setShift('2026-03-06', Edit.setToTime(at(14)), Edit.setFromTime(at(13)));
  await canSave();
  store.dispatch(AbsenceV2Action.userPressedSave());
  // The shift from 13:00 to 14:00 has to be saved before the next day is changed, so that the
  // later save starts from it.
  await reach(({ form }) => !form.mutationPayload);
  // Only the 9th moves, from 15:00 to 11:15. The 6th still ends at 14:00, although its morning is
  // over at 11:15.
  expect(await saveAsMorning('2026-03-09')).toEqual(['03-05T11:00', '03-05T15:00', '03-06T14:00', '03-09T11:15']);
  store.dispatch(userChangedRole());
});
