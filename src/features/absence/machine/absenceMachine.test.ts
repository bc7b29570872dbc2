/*
 * Drives the absence store through whole stories without a screen: opening, changing, saving and
 * deleting, and what can go wrong between. `start` signs a person in on a test backend; a test
 * then dispatches actions, waits with `reach` for a state, and compares it with the backend's
 * records. Those records are live, so one that was fetched early shows later saves too. `reach`
 * looks at the present state first, so its test must rule out a state from before the last action
 * wherever that one would fit as well. After each test `leave` ends what the last start has set
 * going.
 */
import { DayPart } from '#/core/api/schema.generated';
import { resetAbsence } from '#/core/store/resetAbsence';
import { userChangedRole } from '#/core/store/userChangedRole';
import { setDate } from '#testing/clock';
import { alice, grace, sara, tom } from '#testing/people';
import { type PersonOptions, startAs } from '#testing/startAs';
import { assign } from '../../../../backend/rules/jobs';
import { AbsenceV2Action } from './AbsenceV2Action';
import type { AbsenceV2State } from './AbsenceV2State';
import { AbsenceV2DaysAction } from './days/AbsenceDayEntry';
import { AbsenceV2FormAction } from './form/AbsenceForm';
import { AbsenceFileAttachmentAction } from './form/fileAttachments';
import { AbsenceLoadingAction, EditLoaderAction } from './loading/AbsenceLoadingState';
import { AbsenceLoadingParameters } from './loading/AbsenceServerData';
import { AllocationsAction } from './reasons/AllocationsById';
import { AbsenceV2MutationAction } from './saving/AbsenceV2MutationState';
import { AbsencePrearrangeAction } from './substitutes/AbsencePrearrangeState';
import {
  AbsenceVacancyDetailAction,
  AbsenceVacancyDetailEntryAction,
  AbsenceVacancyDetailId,
} from './substitutes/AbsenceVacancyDetailInfo';
import { AbsenceVacancyAction } from './substitutes/AbsenceVacancyForm';
import { AbsenceFormTimeAction } from './times/AbsenceFormTimes';

/**
 * Narrows the union by its `type`, so that a test given to `reach` sees the fields of that state:
 * with 'saving', for example, the mutation is an active one.
 */
type StateOf<Type extends AbsenceV2State['type']> = Extract<AbsenceV2State, { type: Type }>;

const Form = AbsenceV2FormAction;
const { create, edit } = AbsenceLoadingParameters;

/** The machine of somebody's phone, without a screen. */
async function start(email: string, options?: PersonOptions) {
  const phone = await startAs(email, options);
  const { store, backend } = phone;
  // Read anew at each call, since a kept state would go stale with the next dispatch.
  const state = () => store.getState().absenceV2;
  // Ends the watch and the timers.
  leave = () => store.dispatch(userChangedRole());

  /** Waits until the machine is in this state, and the test passes. */
  const reach = <Type extends AbsenceV2State['type']>(
    type: Type,
    test: (state: StateOf<Type>) => unknown = () => true,
  ) =>
    new Promise<StateOf<Type>>((resolve) => {
      const look = () => {
        const now = state();
        // Type and test must hold in one and the same state. If that never happens the promise
        // stays open, and the test ends by its time limit.
        if (now?.type !== type || !test(now as StateOf<Type>)) return;
        stop();
        resolve(now as StateOf<Type>);
      };
      // Subscribes before the first look: if the state fits already, `look` calls `stop`, which
      // must have its value by then. The look after it is needed too, or a state that is there
      // already would be missed until the next dispatch.
      const stop = store.subscribe(look);
      look();
    });

  const employee = backend.find.member(email);
  // Looks within the employee's own organisation, as the same name may stand for another reason
  // elsewhere. A name that isn't found throws here.
  const reasonId = (name: string) => backend.district.where('AbsenceReason', { name, orgId: employee.orgId })[0].id;

  return {
    ...phone,
    employee,
    state,
    reach,
    change: (action: AbsenceV2FormAction) => store.dispatch(AbsenceV2Action.formAction(action)),
    answer: (action: AbsenceV2MutationAction) => store.dispatch(AbsenceV2Action.mutationAction(action)),
    /** Asks for an absence as the pages do. */
    ask(parameters: AbsenceLoadingParameters) {
      // The order follows the waits of the machine: first for parameters, then for the pages to
      // start anew. If the open form has changes, it stops at `readyToClear` instead, and the last
      // action must be sent again once the person has agreed.
      store.dispatch(resetAbsence());
      store.dispatch(AbsenceV2Action.reactProvidedParameters(parameters));
      store.dispatch(AbsenceV2Action.navigationFinishedReset());
    },
    // Gives no date, unlike `time` further down, so the reason isn't tied to a single day.
    choose: (name: string) =>
      store.dispatch(
        AbsenceV2Action.formAction(
          Form.daysAction(AbsenceV2DaysAction.reasonAction({ action: AllocationsAction.setSingle(reasonId(name)) })),
        ),
      ),
    save: () => store.dispatch(AbsenceV2Action.userPressedSave()),
    absences: () => backend.district.where('Absence', { employeeId: employee.id }),
  };
}

type Engine = Awaited<ReturnType<typeof start>>;

/**
 * Does nothing until a phone has started, so that the cleanup can run even if the first start
 * fails.
 */
let leave = () => {};
afterEach(() => leave());

/**
 * A loaded form may still have an empty calendar, so tests that go on to pick days wait for this
 * as well.
 */
const hasSchedule = ({ ui }: StateOf<'loaded'>) => Object.keys(ui.scheduleDateLookup).length > 0;
/**
 * A payload can also be a failure, which says what the form lacks. After a save there is none, so
 * tests wait for its absence to know that a save is through.
 */
const canSave = ({ form }: StateOf<'loaded'>) => form.mutationPayload?.type === 'success';

/**
 * Opens a form for the person who is signed in; an administrator passes the employee for whom the
 * absence is meant.
 */
async function openNew(machine: Engine, employee = machine.employee) {
  machine.ask(create({ employeeId: employee.id, orgId: employee.orgId }));
  await machine.reach('loaded', hasSchedule);
}

test('an absence is created over a warning, changed and deleted', async () => {
  const machine = await start(tom);
  const before = machine.absences().length;
  await openNew(machine);
  // Four working days around a weekend, Thursday to Tuesday. With this reason they lead to the
  // warning about a negative balance.
  machine.change(Form.toggleDates(['2026-03-05', '2026-03-06', '2026-03-09', '2026-03-10']));
  machine.choose('Personal day');
  machine.change(Form.setNotesToApprover('Back on Wednesday'));
  await machine.reach('loaded', canSave);
  machine.save();
  const warned = await machine.reach('saving', ({ mutation }) => mutation.type === 'warnings');
  expect(warned.mutation).toMatchObject({ errorCodes: [{ type: 'code', payload: 'NegativeBalances' }] });
  // A warning has saved nothing yet; the absence may appear only after the confirmation below.
  expect(machine.absences()).toHaveLength(before);

  machine.answer(AbsenceV2MutationAction.userConfirmedWarnings());
  const created = await machine.reach('loaded');
  const saved = machine.absences().find(({ id }) => id === created.mutation.createdAbsenceId);
  expect(saved?.details).toHaveLength(4);
  const [vacancy] = machine.backend.district.where('Vacancy', { absenceId: saved?.id });
  expect(vacancy?.details).toHaveLength(4);

  // `map` makes a copy of the ids. It is needed because `saved` is the live record, whose days the
  // next save changes.
  const ids = saved?.details.map((day: { id: string }) => day.id);
  machine.change(Form.toggleDates(['2026-03-06']));
  machine.change(Form.setNotesToApprover(''));
  await machine.reach('loaded', canSave);
  machine.save();
  // Relies on the save leaving `loaded` at once. Otherwise this would find the state from before
  // it, which still has the created id that the next line expects to be gone.
  const changed = await machine.reach('loaded');
  expect(changed.mutation.createdAbsenceId).toBeUndefined();
  // March 6 was the second day, at index 1. The others must keep their ids, at 0, 2 and 3, and not
  // be made anew.
  expect(saved?.details.map((day: { id: string }) => day.id)).toEqual([ids[0], ids[2], ids[3]]);
  expect(changed.serverData.absence?.notesToApprover).toBeNull();
  expect(vacancy?.details.map((day: { startDate: string }) => day.startDate)).not.toContain('2026-03-06');

  machine.store.dispatch(AbsenceV2Action.userPressedDelete());
  await machine.reach('deleted');
  expect(machine.absences()).toHaveLength(before);
});

const setDayPart = (part: DayPart) =>
  Form.daysAction(AbsenceV2DaysAction.timeAction({ action: AbsenceFormTimeAction.setDayPart(part) }));
/**
 * `map` returns an array of unknown length, so the cast is what lets the three be used without a
 * check for undefined.
 */
const [morning, afternoon, wholeDay] = [DayPart.HalfDayMorning, DayPart.HalfDayAfternoon, DayPart.FullDay].map(
  setDayPart,
) as [AbsenceV2FormAction, AbsenceV2FormAction, AbsenceV2FormAction];
const addNext = Form.toggleDates(['2026-03-06']);
/**
 * The first toggle takes March 5 out and the second puts March 6 in, so the absence moves to a day
 * for which nobody chose the substitute.
 */
const takeNext = [Form.toggleDates(['2026-03-05']), addNext];

// A row holds the changes made before the substitute is chosen, the steps after that, and the
// shifts expected twice: for a form not saved yet, and for one saved before the steps. The two
// differ where a morning gets longer. In a new form the single shift until 15:00 loses Sara; in a
// saved one she keeps 08:00 to 11:15, and a second shift without her covers 11:15 to 15:00.
test.each<[string, AbsenceV2FormAction[], AbsenceV2FormAction[][], string[], string[]]>([
  [
    'another day is added',
    [],
    [[addNext]],
    ['05 08:00-15:00 Sara', '06 08:00-15:00'],
    ['05 08:00-15:00 Sara', '06 08:00-15:00'],
  ],
  ['another day is taken', [], [takeNext], ['06 08:00-15:00'], ['06 08:00-15:00']],
  ['a morning gets longer', [morning], [[wholeDay]], ['05 08:00-15:00'], ['05 08:00-11:15 Sara', '05 11:15-15:00']],
  ['a morning becomes an afternoon', [morning], [[afternoon]], ['05 12:00-15:00'], ['05 12:00-15:00']],
  ['a day gets shorter', [], [[morning]], ['05 08:00-11:15 Sara'], ['05 08:00-11:15 Sara']],
  ['a day was shorter in between', [], [[morning], [wholeDay]], ['05 08:00-15:00 Sara'], ['05 08:00-15:00 Sara']],
])('a substitute comes only when they were chosen to, though %s', async (_, first, steps, whenNew, whenSaved) => {
  const machine = await start(alice);
  const { district, find } = machine.backend;
  const { id, firstName, lastName } = find.member(sara);
  // Waits for the projection too, since the shifts come from it and a payload alone doesn't say
  // that it has arrived.
  const isProjected = (state: StateOf<'loaded'>) => !state.form.awaitedProjection && canSave(state);
  const save = async () => {
    machine.save();
    const { serverData } = await machine.reach('loaded', ({ form }) => !form.mutationPayload);
    const [{ details }] = district.where('Vacancy', { absenceId: serverData.absence?.id });
    // Shortens a shift for the table: of '2026-03-05T08:00:00' it keeps '05 08:00', of the end
    // '15:00', which gives '05 08:00-15:00'. Any assignment is shown as Sara, as she is the one
    // substitute here. The result is sorted, so the order of the shifts doesn't count.
    const show = ({ startTimeLocal: start, endTimeLocal: end, assignmentId }: Record<string, string>) =>
      `${start?.slice(8, 16).replace('T', ' ')}-${end?.slice(11, 16)}${assignmentId ? ' Sara' : ''}`;
    return details.map(show).sort();
  };
  const takeSteps = async () => {
    for (const step of steps) {
      for (const action of step) machine.change(action);
      // Chosen again after each step, because a step may have taken out the one day that had the
      // reason.
      machine.choose('Sick leave');
      await machine.reach('loaded', isProjected);
    }
    return save();
  };
  const prearrange = async () => {
    await openNew(machine, find.member(tom));
    for (const action of [Form.toggleDates(['2026-03-05']), ...first]) machine.change(action);
    machine.choose('Sick leave');
    const { form } = await machine.reach('loaded', isProjected);
    const action = AbsencePrearrangeAction.prearrangeAll({ substitute: { id, firstName, lastName } });
    // Vacancies are keyed by position, and the projection tells which there are. That is why the
    // substitute can be named only after the wait above.
    const [positionId = ''] = Object.keys(form.projectedAbsence?.vacancies ?? {});
    machine.change(Form.vacancyAction({ positionId, action: AbsenceVacancyAction.prearrangeAction(action) }));
  };

  await prearrange();
  expect(await takeSteps()).toEqual(whenNew);
  // The first absence must go before the second round, which takes the same day for the same
  // employee.
  machine.store.dispatch(AbsenceV2Action.userPressedDelete());
  await machine.reach('deleted');

  // Now the same steps start from an absence that was saved with Sara, where she has a shift that
  // can be kept.
  await prearrange();
  await save();
  expect(await takeSteps()).toEqual(whenSaved);
});

test('whoever accepts a morning while it is made a whole day keeps to the morning', async () => {
  const machine = await start(alice);
  const { district, find } = machine.backend;
  const isProjected = (state: StateOf<'loaded'>) => !state.form.awaitedProjection && canSave(state);
  await openNew(machine, find.member(tom));
  for (const action of [Form.toggleDates(['2026-03-05']), morning]) machine.change(action);
  machine.choose('Sick leave');
  await machine.reach('loaded', isProjected);
  machine.save();
  const { serverData } = await machine.reach('loaded', ({ form }) => !form.mutationPayload);
  const [vacancy] = district.where('Vacancy', { absenceId: serverData.absence?.id });

  machine.change(wholeDay);
  await machine.reach('loaded', isProjected);
  // Sara accepts after the whole day has been projected and before it is sent. This writes
  // straight to the backend, so the form still believes that the morning is open.
  assign(district, vacancy, vacancy.details, find.member(sara));
  machine.save();
  await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  // The refused save must leave the accepted morning as it was, in one piece.
  expect(vacancy.details).toHaveLength(1);
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  // Closing the dialog isn't enough: the form must have the absence with its new assignment, and a
  // projection made after that. A save before then would start from the open morning again.
  await machine.reach('loaded', ({ form, serverData: { absence } }) => {
    const shifts = Object.values(absence?.vacancies ?? {}).flatMap(({ details }) => details);
    return shifts[0]?.assignment && !form.awaitedProjection;
  });
  machine.save();
  await machine.reach('loaded', ({ form }) => !form.mutationPayload);
  // Sara's shift still ends at 11:15, and the rest of the day becomes a second shift that starts
  // there.
  expect(vacancy.details).toMatchObject([
    { assignmentId: expect.any(String), endTimeLocal: '2026-03-05T11:15:00' },
    { startTimeLocal: '2026-03-05T11:15:00' },
  ]);
});

test('a day is saved only with its substitute: not before the server has projected it, nor after it could not', async () => {
  const machine = await start(tom);
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);

  // In and out again leaves the form with the day it had, and it must become fit to save once
  // more.
  machine.change(Form.toggleDates(['2026-03-06']));
  machine.change(Form.toggleDates(['2026-03-06']));
  await machine.reach('loaded', canSave);

  // Saved in the same breath as the change, when no projection for two days can be there yet. The
  // save must be held back, so the machine stays in `loaded`.
  machine.change(Form.toggleDates(['2026-03-06']));
  machine.save();
  expect(machine.state()?.type).toBe('loaded');
  // Nothing is awaited between the toggle and this line, so the projection that the toggle asks
  // for is the one that fails.
  machine.backend.control({ fail: { operation: 'GetProjectedAbsenceWithVacancies' } });
  await machine.reach('loaded', ({ form }) => form.serverError);
  machine.save();
  expect(machine.state()?.type).toBe('loaded');

  // The fault isn't taken back, so this counts on the failed attempt having used it up.
  machine.change(Form.retryProjection());
  await machine.reach('loaded', canSave);
  machine.save();
  const { mutation } = await machine.reach('loaded');
  const [vacancy] = machine.backend.district.where('Vacancy', { absenceId: mutation.createdAbsenceId });
  expect(vacancy.details).toHaveLength(2);
});

const shortDay = '2026-03-06';
/**
 * The date aims the action at the short day alone.
 */
const time = (action: AbsenceFormTimeAction) =>
  Form.daysAction(AbsenceV2DaysAction.timeAction({ action, date: shortDay }));
const putBack = [Form.toggleDates([shortDay]), Form.toggleDates([shortDay])];
test.each<[string, AbsenceV2FormAction[], boolean?]>([
  ['lasts longer', [time(AbsenceFormTimeAction.setDayPart(DayPart.FullDay))]],
  ['is to be like a longer one', [Form.daysAction(AbsenceV2DaysAction.toggleSameAbsenceDetails())]],
  ['is taken out and put back', putBack],
  ['was saved, is taken out and put back', putBack, true],
])('no class is left alone on a day that %s', async (_, changes, isSaved = false) => {
  const machine = await start(tom);
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05', shortDay]));
  machine.choose('Sick leave');
  // The details must be split first, or the times below couldn't be set for March 6 alone. That
  // day then ends at 11.5 * 60 = 690 minutes, which is 11:30, while March 5 keeps its full length.
  machine.change(Form.daysAction(AbsenceV2DaysAction.toggleSameAbsenceDetails()));
  machine.change(time(AbsenceFormTimeAction.setDayPart(DayPart.Hourly)));
  machine.change(time(AbsenceFormTimeAction.setEndTime({ minutesFromMidnight: 11.5 * 60 })));
  await machine.reach('loaded', canSave);
  if (isSaved) {
    machine.save();
    await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  }
  for (const change of changes) machine.change(change);
  await machine.reach('loaded', canSave);
  machine.save();
  // A second save yields no created id to wait for, so there the return to `loaded` has to do.
  await machine.reach('loaded', ({ mutation }) => isSaved || mutation.createdAbsenceId);
  // Counts on the backend listing the newest absence last.
  const [vacancy] = machine.backend.district.where('Vacancy', { absenceId: machine.absences().at(-1)?.id });
  // Whichever way the day was changed, its shift must reach 15:00 again. If it still ended at
  // 11:30, the afternoon's classes would be left alone.
  expect(vacancy.details[1]).toMatchObject({ endTimeLocal: `${shortDay}T15:00:00` });
});

test('a shift that was removed stays away from the next projection, and from the saved absence', async () => {
  const machine = await start(alice);
  await openNew(machine, machine.backend.find.member(tom));
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  const { form } = await machine.reach('loaded', canSave);
  const [vacancy] = Object.values(form.projectedAbsence?.vacancies ?? {});
  if (!vacancy?.positionId) throw new Error('No substitute is sought');
  // The shift isn't saved yet; its id is the one that the projection gave it.
  const detailId = AbsenceVacancyDetailId.fromServer({ serverId: Object.keys(vacancy.details)[0] ?? '' });
  const action = AbsenceVacancyAction.detailAction(AbsenceVacancyDetailAction.removeEntry({ detailId }));
  machine.change(Form.vacancyAction({ positionId: vacancy.positionId, action }));
  // A further day asks for a new projection, which could bring the removed shift back.
  machine.change(Form.toggleDates(['2026-03-06']));
  await machine.reach('loaded', canSave);
  machine.save();
  const { mutation } = await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  const [saved] = machine.backend.district.where('Vacancy', { absenceId: mutation.createdAbsenceId });
  // The absence has two days but one shift: March 5 stays without a substitute, as was chosen.
  expect(saved.details.map((shift: { startDate: string }) => shift.startDate)).toEqual(['2026-03-06']);
});

test('a denied absence can be submitted again as it is, or says what it lacks', async () => {
  const machine = await start(tom);
  const { id } = machine.backend.find.absence(tom, { isDenied: true });
  machine.ask(edit({ absenceId: id }));
  await machine.reach('loaded', hasSchedule);
  // Saves without any change. The denied absence can be sent like this, but its missing note makes
  // the payload a failure, and the form stays open.
  machine.save();
  const { form } = await machine.reach('loaded');
  expect(form.mutationPayload).toMatchObject({ type: 'failure', error: { notesToApprover: 'missing' } });

  // Goes straight to the backend, so that the form opened next has the note from the start and
  // again no change of its own.
  machine.backend.district.get('Absence', id).notesToApprover = 'My brother marries.';
  machine.ask(edit({ absenceId: id }));
  await machine.reach('loaded', (state) => hasSchedule(state) && state.serverData.absence?.notesToApprover);
  machine.save();
  await machine.reach('loaded', ({ serverData }) => serverData.absence?.approvalStatus === 'APPROVAL_REQUIRED');
});

test('whoever covers a day keeps what is left of it, whatever else is changed', async () => {
  const machine = await start(tom);
  const { id } = machine.backend.find.absence(tom);
  const [vacancy] = machine.backend.district.where('Vacancy', { absenceId: id });
  // Copied out before the edit, since the save changes the details of this live vacancy.
  const [{ assignmentId, payCodeId }] = vacancy.details;
  machine.ask(edit({ absenceId: id }));
  await machine.reach('loaded', hasSchedule);
  const isProjected = (state: StateOf<'loaded'>) => !state.form.awaitedProjection && canSave(state);
  const afternoon = AbsenceFormTimeAction.setDayPart(DayPart.HalfDayAfternoon);
  machine.change(Form.daysAction(AbsenceV2DaysAction.timeAction({ action: afternoon })));
  const { form } = await machine.reach('loaded', isProjected);
  const [shiftId = ''] = Object.keys(form.projectedAbsence?.vacancies[vacancy.positionId]?.details ?? {});
  const detailId = AbsenceVacancyDetailId.fromServer({ serverId: shiftId });
  // Sets the pay code that the shift has already. The edit alters no value, but it still counts as
  // one, and it must not cost the substitute the shift.
  const change = AbsenceVacancyDetailEntryAction.setPayCodeId(payCodeId);
  const action = AbsenceVacancyAction.detailAction(
    AbsenceVacancyDetailAction.updateEntry({ detailId, action: change }),
  );
  machine.change(Form.vacancyAction({ positionId: vacancy.positionId, action }));
  // A second day brings another projection, after the shift itself was edited.
  machine.change(Form.toggleDates(['2026-03-05']));
  await machine.reach('loaded', isProjected);
  machine.save();
  await machine.reach('loaded', ({ form }) => !form.mutationPayload);
  expect(vacancy.details).toHaveLength(2);
  // The added day comes first, so the shift that was covered stands at index 1. It starts at 12
  // now and still has the same assignment.
  expect(vacancy.details[1]).toMatchObject({ assignmentId, startTimeLocal: expect.stringMatching(/T12/) });
});

const note = { name: 'note.pdf', type: 'application/pdf', uri: 'blob:note', file: new File(['sick'], 'note.pdf') };

test('a file picked just before the save is part of the absence', async () => {
  const machine = await start(tom);
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);
  machine.change(Form.fileAttachmentAction(AbsenceFileAttachmentAction.userSelectedFiles([note])));
  // The file is still on its way, so this save must be held back, or the absence would be created
  // without it. The second save, once the payload is ready again, takes it along.
  machine.save();
  expect(machine.state()?.type).toBe('loaded');
  await machine.reach('loaded', canSave);
  machine.save();
  const { serverData } = await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  expect(serverData.absence?.fileAttachments).toMatchObject([{ fileUpload: { uploadedFileName: 'note.pdf' } }]);
});

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test("what one employee's form has asked for never reaches the next one's", async () => {
  const machine = await start(alice);
  const { backend } = machine;
  const [first, second] = [tom, grace].map((email) => backend.find.member(email));
  backend.control({ delay: 200 });
  machine.ask(create({ employeeId: first.id, orgId: first.orgId }));
  await wait(50);
  // The second form is asked for after 50 ms and gets the longer delay, 400 instead of 200.
  // Answers about the first employee so arrive while it is still loading, and they must not fill
  // it.
  backend.control({ delay: 400 });
  machine.ask(create({ employeeId: second.id, orgId: second.orgId }));
  const { serverData } = await machine.reach('loaded');
  expect(serverData.employee.id).toBe(second.id);
});

test('an absence that was just created stays out of the next new one', async () => {
  const machine = await start(tom);
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);
  machine.save();
  await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  await openNew(machine);
  // Until then nobody watches what was created.
  await wait(2100);
  const { serverData } = await machine.reach('loaded');
  expect(serverData.absence).toBeUndefined();
  // No request for a single absence has gone out, so the watch on the created one never began,
  // although its time came while the new form was open.
  expect(machine.askedFor('GetAbsence')).toEqual([]);
});

test('a form that another absence was to replace comes back whole, with the file that arrived meanwhile', async () => {
  const machine = await start(tom);
  const [saved] = machine.absences();
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);
  machine.change(Form.fileAttachmentAction(AbsenceFileAttachmentAction.userSelectedFiles([note])));
  // `ask` sends a reset of its own, so the form with its changes must outlast two in a row.
  machine.store.dispatch(resetAbsence());
  machine.ask(edit({ absenceId: saved.id }));
  // The file arrives while the form waits for the person's decision, so its answer must find its
  // way into this state as well.
  await machine.reach('readyToClear', ({ form }) => form.fileAttachments.formAttachments.length > 0);
  machine.store.dispatch(AbsenceV2Action.userCancelledClear());
  expect(await machine.reach('loaded', canSave)).toMatchObject({ form: { addedDates: ['2026-03-05'] } });

  machine.ask(edit({ absenceId: saved.id }));
  machine.store.dispatch(AbsenceV2Action.userConfirmedClear());
  machine.store.dispatch(AbsenceV2Action.navigationFinishedReset());
  const { serverData } = await machine.reach('loaded');
  expect(serverData.absence?.id).toBe(saved.id);
});

test('the first day decides whose reasons are offered, also when the answer for another year comes late', async () => {
  const machine = await start(tom);
  await openNew(machine);
  const { serverData } = await machine.reach('loaded');
  // September 1 lies in another school year. It goes in and out again before March 5 is picked, so
  // an answer for that year may still be under way; the wait below gives it time to arrive, and it
  // must change nothing.
  machine.change(Form.toggleDates(['2026-09-01']));
  machine.change(Form.toggleDates(['2026-09-01']));
  machine.change(Form.toggleDates(['2026-03-05']));
  await wait(300);
  expect(await machine.reach('loaded')).toMatchObject({ serverData: { schoolYearId: serverData.schoolYearId } });

  // Now September 1 stays as the first day, so this time the school year has to change.
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.change(Form.toggleDates(['2026-09-01']));
  await machine.reach('loaded', (state) => state.serverData.schoolYearId !== serverData.schoolYearId);
});

test('a form that could not be loaded can be asked for again', async () => {
  // The fault is passed to the start, so that it is in place before the form asks for anything.
  const machine = await start(tom, { control: { fail: { operation: 'GetAdditionalDataForAbsenceEdit' } } });
  machine.ask(edit({ absenceId: machine.absences()[0].id }));
  expect(await machine.reach('loadingFailed')).toMatchObject({ error: { type: 'serverError' } });
  // The absence itself, which was there, is watched all the while.
  const news = AbsenceLoadingAction.editAction(EditLoaderAction.loadAbsence({ absence: null }));
  // News of the absence alone, here that there is none, must not carry a failed loading on. That
  // takes the retry below.
  machine.store.dispatch(AbsenceV2Action.loadingAction(news));
  expect(machine.state()?.type).toBe('loadingFailed');
  machine.store.dispatch(AbsenceV2Action.userRetriedLoading());
  await machine.reach('loaded');
});

/** Somebody creates an absence, and can't be told what became of it. */
async function createWithoutAnswer() {
  const machine = await start(tom);
  const before = machine.absences().length;
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);
  // The backend creates the absence but the answer is lost. With the employee's schedule failing
  // too, the save ends in errors, and the form is left with its changes and without an id.
  machine.backend.control({ lose: { operation: 'CreateAbsence' }, fail: { operation: 'GetAbsenceEmployeeSchedule' } });
  machine.save();
  await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  return { machine, before };
}

test('a save that nobody can tell of keeps the form, and the next one makes no second absence', async () => {
  const { machine, before } = await createWithoutAnswer();
  machine.save();
  await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  // One more than before, not two: the second save must find what the first one made.
  expect(machine.absences()).toHaveLength(before + 1);
});

test('an absence that was created without an answer is opened, not joined by a second one with the last changes', async () => {
  const { machine, before } = await createWithoutAnswer();
  machine.change(Form.toggleDates(['2026-03-05', '2026-03-06']));
  await machine.reach('loaded', canSave);
  machine.save();
  const told = await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  expect(told.mutation).toMatchObject({ errorCodes: [{ payload: expect.stringMatching(/already been saved/) }] });
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  const { serverData } = await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  // What opens is the absence as it was first saved, with March 5 alone. The person was told so,
  // and the later change isn't slipped in.
  expect(Object.keys(serverData.absence?.details ?? {})).toEqual(['2026-03-05']);
  expect(machine.absences()).toHaveLength(before + 1);
});

test('what was chosen for all days, but saved on the next morning, leaves the day that is over alone', async () => {
  const machine = await start(tom);
  await openNew(machine);
  machine.change(Form.toggleDates(['2026-03-05', '2026-03-06']));
  machine.choose('Sick leave');
  await machine.reach('loaded', canSave);
  machine.save();
  const { mutation } = await machine.reach('loaded', ({ mutation }) => mutation.createdAbsenceId);
  machine.choose('Jury duty');
  await machine.reach('loaded', canSave);
  // The clock moves on between the choice and the save, so March 5 is over by the time the change
  // is sent.
  setDate(new Date('2026-03-06T05:40:00'));
  machine.save();
  const told = await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  expect(told.mutation).toMatchObject({ errorCodes: [{ payload: expect.stringMatching(/over by now/) }] });
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  // After the dialog the form must be fit to save again, with the new reason left for the day that
  // is still to come.
  await machine.reach('loaded', canSave);
  machine.save();
  await machine.reach('loaded', ({ form }) => !form.mutationPayload);
  const { district } = machine.backend;
  const saved = machine.absences().find(({ id }) => id === mutation.createdAbsenceId);
  const names = saved.details.map(
    ({ reasonUsages: [usage] }: { reasonUsages: { absenceReasonId: string }[] }) =>
      district.get('AbsenceReason', usage?.absenceReasonId).name,
  );
  // March 5 keeps the reason it was saved with, and March 6 gets the one chosen last.
  expect(names).toEqual(['Sick leave', 'Jury duty']);
});

test('an absence that the office has deleted meanwhile is gone once that has been said', async () => {
  const machine = await start(tom);
  const [saved] = machine.absences();
  machine.ask(edit({ absenceId: saved.id }));
  await machine.reach('loaded', hasSchedule);
  machine.backend.district.remove('Absence', saved.id);
  machine.change(Form.setNotesToApprover('Back on Wednesday'));
  machine.save();
  // `isGone` makes the difference: after other errors, closing the dialog leads back to the form,
  // but after this one to `deleted`.
  await machine.reach('saving', ({ mutation }) => mutation.type === 'errors' && mutation.isGone);
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  expect(await machine.reach('deleted')).toMatchObject({ absenceId: saved.id });
});

test('what somebody else has changed meanwhile is refused once, and the next save keeps both changes', async () => {
  const machine = await start(tom);
  const [saved] = machine.absences();
  machine.ask(edit({ absenceId: saved.id }));
  await machine.reach('loaded', hasSchedule);
  // The new version and the late time mark the record as changed by somebody else. The note for
  // administrators is a field that this form doesn't touch, so its loss would show.
  Object.assign(saved, { adminOnlyNotes: 'Called back', rowVersion: 'newer', changedUtc: '2099-01-01T00:00:00Z' });
  machine.change(Form.setNotesToApprover('Back on Wednesday'));
  machine.save();
  const { mutation } = await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  expect(mutation).toMatchObject({ errorCodes: [{ payload: expect.stringMatching(/changes are kept/) }] });
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  // Waits for the newer version, because a save that still rests on the old one would be refused
  // again.
  await machine.reach('loaded', ({ serverData }) => serverData.absence?.rowVersion === 'newer');
  machine.save();
  await machine.reach('loaded', ({ form }) => form.notesToApprover === undefined);
  expect(machine.absences()).toContainEqual(
    expect.objectContaining({ notesToApprover: 'Back on Wednesday', adminOnlyNotes: 'Called back' }),
  );
});

/** Before a change of such an absence is sent, the server is asked for news of it. */
async function editUnderWay() {
  const machine = await start(alice);
  const { district } = machine.backend;
  // Jobs without an absence are skipped. The one that is found began before today and has more
  // than two shifts.
  const { absenceId } = district
    .all('Vacancy')
    .find(({ absenceId, details }) => absenceId && details[0].startDate < district.today && details.length > 2);
  machine.ask(edit({ absenceId }));
  await machine.reach('loaded', hasSchedule);
  machine.change(Form.setNotesToApprover('Back on Wednesday'));
  return { machine, absence: district.get('Absence', absenceId) };
}

test('that somebody else has changed an absence under way is said although the server is in trouble', async () => {
  const { machine, absence } = await editUnderWay();
  Object.assign(absence, { rowVersion: 'newer', changedUtc: '2099-01-01T00:00:00Z' });
  // The update itself would fail, so the message about the other change must come from the news
  // asked for before it.
  machine.backend.control({ fail: { operation: 'UpdateAbsence' } });
  machine.save();
  const { mutation } = await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  expect(mutation).toMatchObject({ errorCodes: [{ payload: expect.stringMatching(/changes are kept/) }] });
});

test('a change of an absence under way whose answer got lost is no change by somebody else', async () => {
  const { machine, absence } = await editUnderWay();
  const { control } = machine.backend;
  control({ lose: { operation: 'UpdateAbsence' } });
  machine.save();
  // Timing matters: the server is asked for the absence before the update as well, and a fault set
  // at once could strike that request. The wait for a mutation without `seen` puts the second loss
  // after it.
  await machine.reach('saving', ({ mutation }) => mutation.type === 'executingInitialSave' && !mutation.seen);
  control({ lose: { operation: 'GetAbsence' } });
  await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  // The absence now differs from what the form was opened with, but through its own first update.
  // This save must go through and not be refused as a clash.
  machine.save();
  await machine.reach('loaded', ({ form }) => !form.mutationPayload);
  expect(absence.notesToApprover).toBe('Back on Wednesday');
});

test('what somebody else saves of a job stays beside one’s own edits of the absence and of a shift', async () => {
  const machine = await start(tom);
  const { district } = machine.backend;
  const { id: absenceId } = machine
    .absences()
    .find(({ details }) => details.length === 2 && details[0].startDate > district.today);
  const [job] = district.where('Vacancy', { absenceId });
  const [shift, other] = job.details;
  // Finds a record of the same organisation with another id, so that setting it is a real change.
  const findOther = (type: string, own: string) =>
    district.where(type, { orgId: job.orgId }).find(({ id }: { id: string }) => id !== own).id;
  const payCodeId = findOther('PayCode', shift.payCodeId);
  machine.ask(edit({ absenceId }));
  await machine.reach('loaded', hasSchedule);
  const detailId = AbsenceVacancyDetailId.fromServer({ serverId: shift.id });
  const change = AbsenceVacancyDetailEntryAction.setPayCodeId(payCodeId);
  const action = AbsenceVacancyAction.detailAction(
    AbsenceVacancyDetailAction.updateEntry({ detailId, action: change }),
  );
  machine.change(Form.vacancyAction({ positionId: job.positionId, action }));
  machine.choose('Jury duty');
  await machine.reach('loaded', canSave);

  // The other person changes the location of the very shift whose pay code is edited here, the
  // hours of the second shift, and a flag of the job as a whole. The flag is turned round, so it
  // differs whatever it was.
  const theirs = { locationId: findOther('Location', shift.locationId) };
  const hours = { endTimeLocal: `${other.startDate}T10:00:00`, userHasOverridenTimes: true };
  Object.assign(shift, theirs);
  Object.assign(other, hours);
  const holdForManualFill = !job.holdForManualFill;
  job.holdForManualFill = holdForManualFill;
  const news = { rowVersion: 'newer', changedUtc: '2099-01-01T00:00:00Z' };
  Object.assign(district.get('Absence', absenceId), news);
  machine.save();
  await machine.reach('saving', ({ mutation }) => mutation.type === 'errors');
  machine.answer(AbsenceV2MutationAction.userClosedDialog());
  // Needs both the newer version and a payload that is ready, since the own edits have to be laid
  // over the fresh data before they can be sent.
  await machine.reach('loaded', (state) => state.serverData.absence?.rowVersion === 'newer' && canSave(state));
  machine.save();
  await machine.reach('loaded', ({ form }) => form.mutationPayload === undefined);
  // The first shift ends up with the own pay code and the other person's location, so edits are
  // joined field by field. Replacing whole shifts would lose one of the two.
  expect(job).toMatchObject({ holdForManualFill, details: [{ payCodeId, ...theirs }, hours] });
});
