/*
 * Measures how fast the state behind the absence form reacts, without the drawing of the page. It
 * creates an absence of many days, types and adds days to it, saves it, and opens it again for
 * editing. The steps build on each other: the edit needs the id that the save returns.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { giveMachine } from './giveMachine.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const DAYS = 180;

/** A leave of half a year, of somebody with two positions whose days have several periods. */
export async function measure() {
  const { page } = await openSlowPhone('ios', { as: 'employee' });
  await changeAnswers(page, 'GetAdditionalDataForAbsenceEdit', () => {});
  await giveMachine(page);
  // The function runs in the browser and can't see the constants of this module, so the number of
  // days is passed in.
  const { letters, firstLetter, days, opening } = await page.evaluate(async (count) => {
    const { store } = globalThis.velmora;
    const { state, send, reach, canSave, chooseDays } = globalThis.machine;
    const open = async (parameters) => {
      send('userRequestedReset');
      send('reactProvidedParameters', parameters);
      send('navigationFinishedReset');
      await reach(({ type }) => type === 'loaded');
    };
    // Counts only what happens before the step returns; work put off until later is not in it.
    const time = (step) => {
      const started = performance.now();
      step();
      return performance.now() - started;
    };
    const type = (letter) => time(() => send('formAction', { type: 'setNotesToApprover', payload: letter }));
    const add = (...dates) => time(() => send('formAction', { type: 'toggleDates', payload: dates }));

    await reach(() => store.getState().schoolYears.length > 0);
    const [{ id: employeeId, orgId }] = store.getState().user.user.orgUsers;
    await open({ type: 'create', employeeId, orgId });
    const others = await chooseDays(count);

    const letters = [...'a note to the office'].map(type);
    // One date per call, so that each measurement is of a single added day.
    const days = others.slice(0, 20).map((date) => add(date));
    await reach(canSave);
    send('userPressedSave');
    await reach(({ mutation }) => mutation.createdAbsenceId);

    await open({ type: 'edit', absenceId: state().mutation.createdAbsenceId });
    // Read straight after loading, before the pause below could count towards it.
    const opening = performance.now() - globalThis.answeredAt;
    // Lets work left over from the opening finish, so that it doesn't fall into the first letter.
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
