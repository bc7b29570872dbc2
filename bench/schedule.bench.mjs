import { setTimeout as wait } from 'node:timers/promises';
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const ROUNDS = 7;
const NETWORK_MS = 200;

/** The schedule of somebody who works on every school day of two years. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const times = [];
    while (times.length < ROUNDS) times.push(await open(look));
    rows.push({ what: `a schedule of two school years (${look})`, value: median(times), limit: 300, unit: 'ms' });
  }
  return rows;
}

/** How long the phone is busy between the tap and the first row. */
async function open(look) {
  const { page } = await openSlowPhone(look, { as: 'substitute' });
  await changeAnswers(page, 'GetMobileEmployeeSchedulePageInfo', async ({ employee }) => {
    const [day] = employee.employeeAssignmentSchedule;
    employee.employeeAssignmentSchedule = listSchoolDays().map((date, index) => ({
      ...day,
      id: `${index}`,
      startDate: date,
      endDate: date,
      startTimeLocal: `${date}T08:00:00`,
      endTimeLocal: `${date}T15:00:00`,
    }));
    // Even a quick network takes so long, and the phone uses that time.
    await wait(NETWORK_MS);
  });
  if (look === 'android') await page.getByRole('button', { name: 'Menu' }).last().click();
  // The list of jobs, and the drawer, have come to rest.
  await page.waitForTimeout(1500);
  await page.evaluate(() => {
    const note = ({ timeStamp }) => {
      globalThis.tappedAt = timeStamp;
    };
    addEventListener('click', note, { capture: true });
  });
  await (look === 'ios'
    ? page.getByRole('tab', { name: 'Schedule' })
    : page.getByRole('button', { name: 'My Schedule' })
  ).click();
  const time = await page.evaluate(async () => {
    const isShown = () => [...document.querySelectorAll('[role=button]')].some((row) => /#C\d/.test(row.textContent));
    while (!isShown()) await new Promise(requestAnimationFrame);
    const { tappedAt, askedAt, answeredAt } = globalThis;
    return askedAt - tappedAt + performance.now() - answeredAt;
  });
  return time;
}

/** The weekdays around today, as many as two school years have. */
function listSchoolDays() {
  const days = Array.from({ length: 504 }, (_, index) => new Date(Date.now() + (index - 250) * 86_400_000));
  return days.filter((day) => day.getUTCDay() % 6 > 0).map((day) => day.toISOString().slice(0, 10));
}
