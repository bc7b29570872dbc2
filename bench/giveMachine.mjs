/** Gives the page's scripts a way to work the absence form without its pages, as `machine`. */
export const giveMachine = (page) =>
  page.evaluate(() => {
    const { store } = globalThis.velmora;
    const state = () => store.getState().absenceV2;
    const send = (type, payload) => store.dispatch({ type: `@absence-v2/${type}`, payload });
    const reach = async (isThere) => {
      while (!isThere(state())) await new Promise((resolve) => setTimeout(resolve, 5));
    };
    const canSave = ({ form }) => form.mutationPayload?.type === 'success';

    /** Chooses so many free days of the school year, each with the same reason, and gives the others. */
    const chooseDays = async (count) => {
      const year = store.getState().schoolYears.find(({ isCurrentSchoolYear }) => isCurrentSchoolYear);
      send('uiAction', { type: 'changeMonths', payload: [year.startDate, year.endDate] });
      await reach(({ ui }) => Object.keys(ui.scheduleDateLookup).length > 300);
      const { serverData, ui } = state();
      const free = Object.entries(ui.scheduleDateLookup)
        .filter(([, day]) => day.scheduledPositions.length > 0 && day.absenceDetails.length === 0)
        .map(([date]) => date)
        .sort();
      const unlimited = serverData.effectiveAbsenceReasons[0].absenceReasons.find((reason) => reason.unlimitedUse);
      send('formAction', { type: 'toggleDates', payload: free.slice(0, count) });
      const reasonAction = { type: 'reasonAction', action: { type: 'setSingle', payload: unlimited.id } };
      send('formAction', { type: 'daysAction', payload: reasonAction });
      await reach(canSave);
      // What the calendar says when it opens on the first day.
      send('uiAction', { type: 'changeMonths', payload: [free[0]] });
      return free.slice(count);
    };
    globalThis.machine = { state, send, reach, canSave, chooseDays };
  });
