/*
 * Checks where a pressed message or a link leads: into a form that is already open, straight to an
 * action by the message's button, or into an app that starts from it. Messages carry a reason and
 * the id of a record, which the tests take from the phone's backend so that it really exists
 * there.
 */
import { test } from 'node:test';
import { openPhone, platforms } from './phone.mjs';

const tom = 'tom.becker@cedarvalley.test';
const sara = 'sara.lindgren@cedarvalley.test';

/** Why the server sends a message. */
const reasons = { absenceEntered: '3', newJob: '7', assigned: '8' };

test('a message about an absence asks for the changes of the open one, also over a list (ios)', async (t) => {
  const phone = await openPhone(t, 'ios', { as: tom, from: '2027-01-10T10:00:00' });
  const [{ id }] = phone.backend.district.all('Absence');
  await phone.press('Absence');
  await phone.press(/^Date/);
  await phone.press(/^Tuesday, January 12\b/);
  await phone.press('Done');
  // The list of reasons stays open on purpose when the message is pressed. Afterwards the absence
  // can still be finished, which shows that the entered date was kept.
  await phone.press(/^Reason/);
  await phone.see(/^Sick leave/);
  phone.pressNotification({ NotificationReasonId: reasons.absenceEntered, ObjectId: id });
  await phone.press('View changes');
  await phone.press(/^Reason/);
  await phone.press(/^Sick leave/);
  await phone.press('Create absence');
  await phone.see(/^Confirmed #/);
});

for (const platform of platforms) {
  test(`a message’s button accepts its job, and a message and a link open the closed app there (${platform})`, async (t) => {
    const phone = await openPhone(t, platform, { as: sara, from: '2027-03-08T10:00:00' });
    const job = phone.backend.find.openJob(sara);
    phone.pressNotification({ NotificationReasonId: reasons.newJob, ObjectId: job.id }, 'SUBSTITUTE_ACCEPT_NEW_JOB');
    // The button works without a page to wait for, so the backend's record tells when the job is
    // taken. `until` hands back the new id.
    const id = await phone.until(() => job.details[0].assignmentId, 'the assignment');
    // The app stores who is signed in once nothing has changed for a second.
    await phone.rest(1500);
    for (const opener of [
      { notification: { NotificationReasonId: reasons.assigned, ObjectId: id } },
      { link: `${phone.address}/web/substitute/assignment/${id}` },
    ]) {
      await phone.restart(opener).see(`#C${id}`);
    }
  });
}
