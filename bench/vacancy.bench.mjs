/*
 * Measures the form that creates a vacancy, once in the iOS look and once in the Android look,
 * each on a phone of its own. It catches the form's options from the server's answer, builds a
 * vacancy from them inside the page and dispatches it to the app's store, so the form has to be
 * open and its options known before it is filled. With sixty days it times letters typed into the
 * title; with one day it opens the list of substitutes and checks that the list stays in place
 * while more rows load. Both results go into rows with a value, a limit and a unit.
 */
import { changeAnswers } from './changeAnswers.mjs';
import { median } from './median.mjs';
import { notePresses } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const DAYS = 60;

/** The form of a vacancy with sixty days of their own, and the search for its substitute. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const { page } = await openSlowPhone(look, { as: 'administrator' });
    const button = (name) => page.getByRole('button', { name }).last();
    let options;
    await changeAnswers(page, 'CreateVacancyInitialParams', (answer) => {
      options = answer;
    });
    await openForm(page, look, button);
    await button(/^Position type/).waitFor();
    await page.evaluate(fillForm, { options, count: DAYS });
    const title = page.getByRole('textbox', { name: 'Title' });
    await title.click();
    await page.waitForTimeout(2000);

    await notePresses(page);
    const letters = [];
    for (const letter of 'chess week') {
      // Empties the array in place, so the reading after this letter doesn't count entries of an
      // earlier one, and code that holds on to the array still fills the one read below.
      await page.evaluate(() => globalThis.answers.splice(0));
      await page.keyboard.press(letter === ' ' ? 'Space' : letter);
      await page.waitForTimeout(300);
      // The longest entry counts for the letter. The 0 stands in when nothing was noted within the
      // 300 ms, as Math.max without arguments gives -Infinity.
      letters.push(await page.evaluate(() => Math.max(0, ...globalThis.answers)));
    }
    rows.push({
      what: `a letter in the title of ${DAYS} days (${look})`,
      value: median(letters),
      limit: 30,
      unit: 'ms',
    });

    // Nearly everybody is free on a single day.
    await page.evaluate(fillForm, { options, count: 1 });
    await button(/Tap to select/).click();
    await button(/Qualified/).waitFor();
    await page.waitForTimeout(1500);
    const jump = await page.evaluate(scrollToMore);
    rows.push({ what: `how far more substitutes move the list (${look})`, value: jump, limit: 0, unit: 'points' });
  }
  return rows;
}

async function openForm(page, look, button) {
  if (look === 'ios') {
    await page.getByRole('tab', { name: 'Add' }).click();
    return button(/^Vacancy/).click();
  }
  await button('Menu').click();
  await button('Absence & Vacancy').click();
  await button('Create Vacancy').click();
}

/** In the page: a vacancy whose days each have their own reason. */
function fillForm({ options, count }) {
  const [POSITION_TYPE] = options.positionType.all;
  const [LOCATION] = options.location.all;
  const [REASON] = options.orgRef_VacancyReason.all;
  const TIME = { id: 'FULL_DAY', name: 'Full Day' };
  const day = { selected: true, selectedByAdmin: true, TIME, REASON, PAY_CODE: POSITION_TYPE.payCode };
  // Month 8 is September, and days past its end roll over: index 30 asks for September 31 and gets
  // October 1, so 60 days run from 2027-09-01 to 2027-10-30. Formatting in local time keeps the
  // day, which a detour over UTC could shift.
  const dates = Array.from({ length: count }, (_, index) => new Date(2027, 8, 1 + index).toLocaleDateString('en-CA'));
  const payload = {
    POSITION_TYPE,
    VACANCY_TITLE: '',
    CONTRACT: POSITION_TYPE.defaultContract,
    LOCATION,
    BELL_SCHEDULE: LOCATION.workDaySchedules[0],
    DATES: Object.fromEntries(dates.map((date) => [date, day])),
    SAME_FOR_ALL_DAYS: false,
    REASON,
  };
  globalThis.velmora.store.dispatch({ type: 'UPDATE_VACANCY', payload });
}

/** In the page: goes to the list's end, and says how far the list is from there when more rows have come. */
async function scrollToMore() {
  const isList = (element) =>
    element.textContent.includes('Qualified') && getComputedStyle(element).overflowY === 'auto';
  const list = [...document.querySelectorAll('div')].findLast(isList);
  const { scrollHeight } = list;
  list.scrollTop = scrollHeight;
  // The browser cuts scrollTop down to the last place it can reach: 5000 points of content in a
  // window of 600 give 4400. Reading it back gives that real place to compare with.
  const place = list.scrollTop;
  // Growth of less than 300 points doesn't count as new rows. After some 600 frames without it the
  // benchmark fails instead of waiting for ever.
  for (let frame = 0; list.scrollHeight < scrollHeight + 300; frame += 1) {
    if (frame > 600) throw new Error('No more substitutes have come.');
    await new Promise(requestAnimationFrame);
  }
  return Math.abs(list.scrollTop - place);
}
