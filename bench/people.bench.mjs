import { median } from './median.mjs';
import { notePresses } from './pressTimes.mjs';
import { openSlowPhone } from './slowPhone.mjs';

const PEOPLE = 1200;
const ROUNDS = 5;

/** The people of a large district, of whom somebody has looked at a thousand. */
export async function measure() {
  const rows = [];
  for (const look of ['ios', 'android']) {
    const page = await openPeople(look);
    const halts = await grow(page, 1000);
    const letters = await type(page, 'andersonbell');
    const search = page.getByRole('searchbox').last();
    await search.fill('');
    const heads = [];
    while (heads.length < ROUNDS) {
      heads.push(await openPerson(page));
      await (look === 'ios' ? page.getByText('Back', { exact: true }).last().click() : page.keyboard.press('Escape'));
      await page.waitForTimeout(1500);
    }
    rows.push(
      { what: `ten more of 1,000 people (${look})`, value: median(halts.slice(-9)), limit: 100, unit: 'ms' },
      { what: `a letter of a name (${look})`, value: median(letters), limit: 30, unit: 'ms' },
      { what: `a person’s name and picture (${look})`, value: median(heads), limit: 100, unit: 'ms' },
    );
  }
  return rows;
}

async function openPeople(look) {
  const { page } = await openSlowPhone(look, { as: 'administrator' });
  await notePresses(page);
  // In the page: a request that the test intercepts would hold up the frame after a press.
  await page.evaluate((count) => {
    const ask = globalThis.fetch;
    let people;
    globalThis.fetch = async (address, request) => {
      if (!String(request?.body).includes('GetAllPeopleForOrg')) return ask(address, request);
      // Apart from the phone's own work before and after it.
      const pause = () => new Promise((resolve) => setTimeout(resolve, 50));
      await pause();
      people ??= (await (await ask(address, request)).json()).data.orgUser.paged.results;
      const { limit } = JSON.parse(request.body).variables;
      const results = Array.from({ length: Math.min(limit, count) }, (_, index) => ({
        ...people[index % people.length],
        id: `${index}`,
        firstName: `N${index}`,
        lastName: String.fromCharCode(65 + (index * 26) / count),
      }));
      const paged = {
        __typename: 'OrgUserPage',
        offset: 0,
        limit,
        hasMoreData: limit < count,
        totalCount: count,
        results,
      };
      const text = JSON.stringify({ data: { orgUser: { __typename: 'OrgUserQueries', paged } } });
      await pause();
      globalThis.answered = limit;
      const answer = Response.json({});
      answer.text = async () => text;
      return answer;
    };
  }, PEOPLE);
  await page
    .getByRole('button', { name: look === 'ios' ? 'More' : 'Menu', exact: true })
    .last()
    .click();
  await page.getByRole('button', { name: 'People', exact: true }).last().click();
  await page.getByRole('button', { name: /^N0 / }).waitFor();
  await page.waitForTimeout(2000);
  return page;
}

/** How long the phone stands still each time when ten more people have come, till so many are there. */
const grow = (page, count) =>
  page.evaluate(async (wanted) => {
    const nextFrame = () => new Promise(requestAnimationFrame);
    const isLong = ({ scrollHeight, clientHeight }) => scrollHeight > clientHeight;
    const isList = (element) => isLong(element) && getComputedStyle(element).overflowY === 'auto';
    const list = [...document.querySelectorAll('div')].findLast(isList);
    const halts = [];
    while (globalThis.answered < wanted) {
      const known = globalThis.answered;
      while (globalThis.answered === known) {
        // In the browser a list looks for its end only while it moves.
        list.scrollTop =
          list.scrollTop > list.scrollHeight - list.clientHeight - 50 ? list.scrollTop - 100 : list.scrollHeight;
        await nextFrame();
      }
      let last = performance.now();
      const end = last + (known < wanted - 100 ? 0 : 400);
      let longest = 0;
      while (last < end) {
        await nextFrame();
        const now = performance.now();
        longest = Math.max(longest, now - last);
        last = now;
      }
      halts.push(longest);
    }
    return halts;
  }, count);

/** How long each letter waits for the next picture, while those before it are still being looked for. */
async function type(page, name) {
  await page.getByRole('searchbox').last().click();
  await page.waitForTimeout(1000);
  const times = [];
  for (const letter of name) {
    await page.evaluate(() => globalThis.answers.splice(0));
    await page.keyboard.press(letter);
    await page.waitForTimeout(200);
    times.push(await page.evaluate(() => Math.max(0, ...globalThis.answers)));
  }
  await page.waitForTimeout(2000);
  return times;
}

/** From the press on somebody in the list to the frame that names them on their page. */
async function openPerson(page) {
  const row = page.getByRole('button', { name: /^N3 / }).last();
  await row.waitFor();
  await page.waitForTimeout(1500);
  await row.evaluate((element) => {
    const isNamed = (heading) => /^N3 /.test(heading.textContent);
    const note = async ({ timeStamp }) => {
      while (![...document.querySelectorAll('h1, h2, [role=heading]')].some(isNamed)) {
        await new Promise(requestAnimationFrame);
      }
      globalThis.opened = performance.now() - timeStamp;
    };
    globalThis.opened = undefined;
    element.addEventListener('click', note, { once: true, capture: true });
  });
  // The driver's own way to click looks the page over, which would count as the app's work.
  const { x, y } = await row.boundingBox();
  await page.mouse.click(x + 20, y + 20);
  await page.waitForFunction(() => globalThis.opened);
  return page.evaluate(() => globalThis.opened);
}
