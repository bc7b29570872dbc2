import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const DAYS = 180;

/** A leave of half a year, of somebody with two positions whose days have several periods. */
export async function measure() {
  const { page } = await openSlowPhone('ios', { as: 'employee' });
  await changeAnswers(page, 'GetAdditionalDataForAbsenceEdit', () => {});
  const { letters, firstLetter, days, opening } = await page.evaluate(async (count) => {
    const { store } = globalThis.velmora;
    const state = () => store.getState().absenceV2;
    const send = (type, payload) => store.dispatch({ type: `@absence-v2/${type}`, payload });
    const reach = async (isThere) => {
      while (!isThere(state())) await new Promise((resolve) => setTimeout(resolve, 5));
    };
    const open = async (parameters) => {
      send('userRequestedReset');
      send('reactProvidedParameters', parameters);
      send('navigationFinishedReset');
      await reach(({ type }) => type === 'loaded');
    };
    const time = (step) => {
      const started = performance.now();
      step();
      return performance.now() - started;
    };
    const type = (letter) => time(() => send('formAction', { type: 'setNotesToApprover', payload: letter }));
    const add = (...dates) => time(() => send('formAction', { type: 'toggleDates', payload: dates }));
    const canSave = ({ form }) => form.mutationPayload?.type === 'success';

    await reach(() => store.getState().schoolYears.length > 0);
    const [{ id: employeeId, orgId }] = store.getState().user.user.orgUsers;
    const year = store.getState().schoolYears.find(({ isCurrentSchoolYear }) => isCurrentSchoolYear);
    await open({ type: 'create', employeeId, orgId });
    send('uiAction', { type: 'changeMonths', payload: [year.startDate, year.endDate] });
    await reach(({ ui }) => Object.keys(ui.scheduleDateLookup).length > 300);

    const { serverData, ui } = state();
    const free = Object.entries(ui.scheduleDateLookup)
      .filter(([, day]) => day.scheduledPositions.length > 0 && day.absenceDetails.length === 0)
      .map(([date]) => date)
      .sort();
    const unlimited = serverData.effectiveAbsenceReasons[0].absenceReasons.find((reason) => reason.unlimitedUse);
    add(...free.slice(0, count));
    const reasonAction = { type: 'reasonAction', action: { type: 'setSingle', payload: unlimited.id } };
    send('formAction', { type: 'daysAction', payload: reasonAction });
    await reach(canSave);

    const letters = [...'a note to the office'].map(type);
    const days = free.slice(count, count + 20).map((date) => add(date));
    await reach(canSave);
    send('userPressedSave');
    await reach(({ mutation }) => mutation.createdAbsenceId);

    await open({ type: 'edit', absenceId: state().mutation.createdAbsenceId });
    const opening = performance.now() - globalThis.answeredAt;
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return { letters, days, opening, firstLetter: type('a') };
  }, DAYS);

  return [
    { what: `a letter in the notes of ${DAYS} days`, value: median(letters), limit: 4, unit: 'ms' },
    { what: 'the first letter after it was opened', value: firstLetter, limit: 10, unit: 'ms' },
    { what: 'adding a day to them', value: median(days), limit: 30, unit: 'ms' },
    { what: 'opening them after the answer', value: opening, limit: 300, unit: 'ms' },
  ];
}
